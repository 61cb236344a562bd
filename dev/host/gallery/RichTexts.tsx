/*
 * Runs samples of HTML through `RichText`, one example for each entry. The samples go from inline
 * tags to paragraphs, lists, a picture with a table, and markup that should not come through.
 */
import {View} from 'react-native';
import {RichText} from '../../../src/ui-foundation/html/RichText';
import {StyleSheet} from '../../../src/ui-foundation/kit/styles/StyleSheet';
import {Example, Sheet} from './Sheet';

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  text: {...textTypes.body_S_light, color: colors.textPrimary},
}));

/**
 * The keys are both the headings and the React keys, and the examples appear in the order written
 * here. The line breaks inside the template strings belong to the samples, so reindenting them
 * changes the input. The last sample combines a script, an event handler, a `javascript:` link, a
 * frame and fixed positioning, so what `RichText` makes of each can be seen on the page.
 */
const SAMPLES = {
  'Inline tags and links': `Plain, <b>bold</b>, <i>italic</i>, <b><i>both</i></b>, <u>underlined</u>, <s>struck</s>, <code>code</code>
and a <a href="https://example.com">link</a>, a <a href="https://example.com" style="color: red">red one</a>.`,
  Paragraphs: `<h2>Returning an order</h2>
<p>You have <strong>30 days</strong> from the day it came.</p>
<p></p>
<p style="text-align: center; color: #097a4b">Returns are free.</p>
<blockquote>Keep the box if you can.</blockquote>`,
  Lists: `<ol>
<li>Print the label</li>
<li>Put everything back into its box, with all the papers and cables that came with it</li>
<li>Drop it off</li></ol><ul><li>Shops</li><li>Parcel stations<ul><li>open all night</li></ul></li></ul>`,
  'Picture and table': `<img alt="Blue" width="560" height="160" src="data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNkyPlfDwAEIwHxGwGbNQAAAABJRU5ErkJggg==">
<table><tr><th>Size</th><th>Fits</th></tr><tr><td>S</td><td>34 to 36</td></tr></table>`,
  'What is left out': `<script>alert(1)</script><img src=x onerror="alert(1)"><a href="javascript:alert(1)">Not a way to run code</a> <iframe src="https://example.com"></iframe><span style="position: fixed; top: 0">Stays in its place</span>`,
};

export const RichTexts = () => (
  <Sheet title="RichText">
    {Object.entries(SAMPLES).map(([name, richText]) => (
      <Example key={name} name={name}>
        <View>
          <RichText richText={richText} textStyle={styles.text} />
        </View>
      </Example>
    ))}
  </Sheet>
);
