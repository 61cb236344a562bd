/** The place above all scenes for what a brand's own build wants to lay over them; there is nothing in it. */
export function GenericOverlay(): null {
  return null;
}
