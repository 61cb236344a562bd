/*
 * Draws each glyph of the icon font's JSON list at three sizes, with its name beneath. The grid is
 * built from that list, so an added glyph appears without a change here.
 */
import {Icon} from '../../../src/ui-foundation/icons/Icon';
import livechaticons from '../../../src/ui-foundation/icons/livechaticons.json';
import type {IconName} from '../../../src/ui-foundation/icons/names';
import {StyleSheet} from '../../../src/ui-foundation/kit/styles/StyleSheet';
import {Sheet} from './Sheet';

/**
 * The colour comes from the theme and goes to `Icon` as a prop, not through a style. The glyph's
 * `css` name is cast to `IconName` because imported JSON types it as a plain string.
 */
const variables = StyleSheet.generateVariables(({colors}) => ({color: colors.iconPrimary}));
const SIZES = [32, 20, 14];

export const Icons = () => (
  <Sheet title="Icons" isWide>
    <div
      style={{display: 'grid', gridTemplateColumns: 'repeat(auto-fill, 150px)', gap: '18px 8px', padding: 16}}
    >
      {livechaticons.glyphs.map(({css}) => (
        <figure key={css} style={{margin: 0, textAlign: 'center'}}>
          <div style={{display: 'flex', gap: 12, alignItems: 'center', justifyContent: 'center'}}>
            {SIZES.map(size => (
              <Icon key={size} name={css as IconName} size={size} color={variables.color} />
            ))}
          </div>
          <figcaption style={{fontSize: 11, marginTop: 4}}>{css}</figcaption>
        </figure>
      ))}
    </div>
  </Sheet>
);
