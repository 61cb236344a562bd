/*
 * Sets out the theme's text types as tables, one for each family, with a row for each size and a
 * column for each weight. The style names are put together from family, size and weight, so these
 * lists must follow the theme's naming.
 */
import {Accessibility} from '../../../src/ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../src/ui-foundation/kit/styles/StyleSheet';
import {Example, Sheet} from './Sheet';

const textStyles = StyleSheet.generate(({textTypes, colors}) =>
  Object.fromEntries(
    Object.entries(textTypes).map(([name, type]) => [name, {...type, color: colors.textPrimary}]),
  ),
);

const SIZES = ['', 'XXXXL', 'XXXL', 'XXL', 'XL', 'L', 'S', 'XS', 'XXS'];
const FAMILIES = ['title', 'subtitle', 'headline', 'subheadline', 'body', 'caption', 'button'];
const WEIGHTS = ['extralight', 'light', 'medium', 'semibold', 'bold'];
const SAMPLE = 'Ägypten, fox 12';

function Family({family}: {family: string}) {
  const fontSize = (name: string) => textStyles[`${name}_light`].fontSize;
  // The empty size is the family's plain one: `filter(Boolean)` drops it, giving `body` and not
  // `body_`. Sizes that the theme lacks are removed before sorting, because `fontSize` would fail
  // on a missing style. The light weight stands for the whole row in both steps, and the largest
  // size comes first.
  const names = SIZES.map(size => [family, size].filter(Boolean).join('_'))
    .filter(name => `${name}_light` in textStyles)
    .sort((one, other) => fontSize(other) - fontSize(one));
  return (
    <Example name={family}>
      {names.map(name => (
        <div key={name} style={{display: 'flex', gap: 24, alignItems: 'baseline', marginBottom: 6}}>
          <code style={{width: 150, flexShrink: 0, fontSize: 11}}>
            {name} {Math.round(fontSize(name) * 10) / 10}
          </code>
          {WEIGHTS.map(weight => (
            <div key={weight} style={{width: 200, flexShrink: 0}}>
              <Accessibility.Text style={textStyles[`${name}_${weight}`]}>{SAMPLE}</Accessibility.Text>
            </div>
          ))}
        </div>
      ))}
    </Example>
  );
}

export const TextTypes = () => (
  <Sheet title="Text types" isWide>
    <div style={{overflowX: 'auto'}}>
      {FAMILIES.map(family => (
        <Family key={family} family={family} />
      ))}
    </div>
  </Sheet>
);
