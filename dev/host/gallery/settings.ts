/** What the gallery shows everything in. The page's address holds it, so that each state has an address. */
export const CHOICES = {
  skin: {MODERN: 'Modern', CLASSIC: 'Classic'},
  theme: {DEFAULT: 'Light', DARK: 'Dark'},
  dir: {ltr: 'Left to right', rtl: 'Right to left'},
  fontScale: {'1': 'Usual type', '1.1': 'Large', '1.5': 'Largest'},
  os: {android: 'Android', ios: 'iOS'},
} as const;

export type ChoiceName = keyof typeof CHOICES;

const query = new URLSearchParams(window.location.search);

export function chosen(name: ChoiceName): string {
  const value = query.get(name);
  return value && Object.hasOwn(CHOICES[name], value) ? value : Object.keys(CHOICES[name])[0];
}

export function addressWith(name: ChoiceName, value: string): string {
  const changed = new URLSearchParams(query);
  changed.set(name, value);
  return `?${changed}${window.location.hash}`;
}
