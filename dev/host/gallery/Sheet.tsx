/*
 * Gives the gallery its frame: `Sheet` is a titled section and `Example` a named piece within it.
 * Both only lay out the children they are given.
 */
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {useRootDirection} from '../../../src/platform/screen/layoutDirection';
import {StyleSheet} from '../../../src/ui-foundation/kit/styles/StyleSheet';

const variables = StyleSheet.generateVariables(({colors}) => ({
  backgroundColor: colors.backgroundPrimary,
  color: colors.textPrimary,
}));

/** One piece of the gallery, on the background that the messenger has. */
export function Sheet({title, isWide, children}: {title: string; isWide?: boolean; children: ReactNode}) {
  const {backgroundColor, color} = variables;
  // The id is made from the title, with each run of other characters turned into one hyphen:
  // "People and times" gives `people-and-times`. Titles must therefore differ, or two sections
  // share an id.
  return (
    <section className={isWide ? 'sheet wide' : 'sheet'} id={title.replace(/\W+/g, '-').toLowerCase()}>
      <h2>{title}</h2>
      <View {...useRootDirection()} style={{backgroundColor}}>
        <div style={{color}}>{children}</div>
      </View>
    </section>
  );
}

export function Example({name, children}: {name: string; children: ReactNode}) {
  return (
    <div className="example">
      <h3>{name}</h3>
      {children}
    </div>
  );
}
