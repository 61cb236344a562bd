const pick =
  <Key extends string>(...keys: readonly Key[]) =>
  (style: object | undefined): Partial<Record<Key, never>> =>
    Object.fromEntries(
      Object.entries(style ?? {}).filter(([key]) => keys.some(picked => picked === key)),
    ) as Partial<Record<Key, never>>;

/** Each takes from a style the keys of one kind, as far as the style has them. */
export const stylePickers = {
  padding: pick('paddingTop', 'paddingLeft', 'paddingRight', 'paddingBottom'),
  fontFace: pick('fontFamily', 'fontWeight'),
  fontStyle: pick('fontSize', 'fontFamily', 'fontWeight', 'lineHeight'),
  boxShadow: pick('shadowOffset', 'shadowColor', 'shadowRadius', 'shadowOpacity', 'elevation'),
  borderRadius: pick(
    'borderRadius',
    'borderTopLeftRadius',
    'borderTopRightRadius',
    'borderBottomLeftRadius',
    'borderBottomRightRadius',
  ),
};
