/*
 * Shows profile images with the different things they may be given, a stack of them, and labels
 * for times past. The pictures are drawn here as SVG text, so these examples need no image files
 * or network.
 */
import {View} from 'react-native';
import {ProfileImage} from '../../../src/ui-foundation/kit/images/ProfileImage';
import {StackedProfileImages} from '../../../src/ui-foundation/kit/images/StackedProfileImages';
import {RelativeTimeLabel} from '../../../src/ui-foundation/kit/RelativeTimeLabel';
import {StyleSheet} from '../../../src/ui-foundation/kit/styles/StyleSheet';
import {Example, Sheet} from './Sheet';

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  time: {...textTypes.body_XXS_light, color: colors.anchor},
}));

/**
 * Builds a head and shoulders in shades of one hue: 20 gives `hsl(20 55% 70%)` behind and a darker
 * `hsl(20 40% 35%)` for the figure. The SVG must be encoded, since its percent signs, quotes and
 * angle brackets have a meaning of their own in an address.
 */
const portrait = (hue: number) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 40"><path fill="hsl(${hue} 55% 70%)" d="M0 0h40v40H0z"/><circle cx="20" cy="16" r="7" fill="hsl(${hue} 40% 35%)"/><path d="M6 40a14 13 0 0 1 28 0z" fill="hsl(${hue} 40% 35%)"/></svg>`,
  )}`;

const ROW = {flexDirection: 'row', flexWrap: 'wrap', gap: 12, alignItems: 'center'} as const;
/**
 * In milliseconds, to match `Date.now()`. The ages below are in minutes: 60 * 30 is 30 hours and
 * 60 * 24 * 40 is 40 days, so the labels range from this moment to well over a month ago. They
 * also serve as keys and must differ.
 */
const MINUTE = 60_000;

export const People = () => (
  <Sheet title="People and times">
    <Example name="ProfileImage: picture, initials, person, bot, badge">
      <View style={ROW}>
        <ProfileImage profileInfo={{url: portrait(20), name: 'Ada'}} />
        {['Amir', 'Hana', 'maria', 'Tove', 'Émile'].map(name => (
          <ProfileImage key={name} profileInfo={{name}} />
        ))}
      </View>
      <View style={{...ROW, marginTop: 12}}>
        <ProfileImage />
        <ProfileImage userType="BOT" />
        <ProfileImage style={{width: 60, height: 60, borderRadius: 30}} />
        <ProfileImage userType="BOT" style={{width: 60, height: 60, borderRadius: 30}} />
        <ProfileImage
          profileInfo={{name: 'Rosa'}}
          infoIconConfig={{name: 'check', color: '#097a4b', size: 10}}
        />
        <ProfileImage profileInfo={{url: '/missing.png', name: 'Kim'}} />
      </View>
    </Example>
    <Example name="StackedProfileImages">
      <StackedProfileImages images={[portrait(200), portrait(320), portrait(90)]} />
    </Example>
    <Example name="RelativeTimeLabel">
      <View style={ROW}>
        {[0, 5, 90, 60 * 30, 60 * 24 * 40].map(minutes => (
          <RelativeTimeLabel key={minutes} value={Date.now() - minutes * MINUTE} style={styles.time} />
        ))}
      </View>
    </Example>
  </Sheet>
);
