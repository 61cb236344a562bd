/** Addresses and the like may break anywhere. */
const LONG_WORD = 16;

/** What a user of the pretend phone would miss on the screen that it shows now. */
export function findFaults({views, placeOf, propsOf, textOf}) {
  const faults = new Set();
  const cut = new Set();

  const nameOf = view => view.props.testID ?? view.props.accessibilityLabel ?? textOf(view);
  const isPressable = ({handle}) => Boolean(handle?.memoizedProps?.onClick);
  const hasArea = ({width, height}) => width > 0 && height > 0;
  const sticksOut = (inner, outer) =>
    inner.x < outer.x - 1 ||
    inner.y < outer.y - 1 ||
    inner.x + inner.width > outer.x + outer.width + 1 ||
    inner.y + inner.height > outer.y + outer.height + 1;

  /** `frame` is the closest view around that cuts off what reaches beyond it, and that cannot be scrolled. */
  const visit = (view, frame) => {
    const place = placeOf(view);
    const props = propsOf(view);
    const isHidden = place?.frame.isHidden || props.opacity === 0;
    const isUnheard =
      props.accessibilityElementsHidden || props.importantForAccessibility === 'no-hide-descendants';
    if (isHidden || isUnheard) return;
    const text = textOf(view).trim();
    if (view.name === 'RCTText') {
      if (text && place && !hasArea(place)) faults.add(`"${text}" has no room`);
      if (place?.frame.text.isCut) cut.add(text);
      for (const word of place?.frame.text.brokenWords ?? []) {
        if (word.length < LONG_WORD) faults.add(`"${word}" goes on in the next line`);
      }
      return;
    }
    const isList = /ScrollView$/.test(view.name);
    if (isList && text && !hasArea(place))
      faults.add(`A list that begins with "${text.slice(0, 40)}" has no room`);
    if (place && frame && isPressable(view) && sticksOut(place, frame)) {
      faults.add(`"${nameOf(view)}" is to be pressed, and partly cut off`);
    }
    const inner =
      isList || view.name === 'RCTModalHostView' ? undefined : props.overflow === 'hidden' ? place : frame;
    for (const child of view.children) visit(child, inner);
  };
  for (const view of views) visit(view, undefined);
  return {faults: [...faults], cut: [...cut]};
}
