/*
 * Checks that generated styles are computed on reading and kept until the theme is built again or
 * the layout turns. The tests change the simulated device through `webSettings`, build where
 * needed, and read the same style objects again. Module state is shared, so each test begins with
 * a plain build.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {layoutDirection} from '../../../platform/screen/layoutDirection';
import {webSettings} from '../../../platform/webSettings.web';
import {buildGlobalStyles} from '../../theme/buildGlobalStyles';
import {StylesManager} from '../../theme/StylesManager';
import {styleVariablesGenerator} from '../../theme/tokens';
import {fontDescriptors} from './fonts';
import {StyleSheet} from './StyleSheet';

beforeEach(() => buildGlobalStyles());
// This precedes the next test's build, which thus starts from these settings again.
afterEach(() => webSettings.set({os: 'android', isRTL: false, fontScale: 1}));

test('styles follow each build of the theme, also when they were made before it', () => {
  const styles = StyleSheet.generate(({colors}) => ({box: {backgroundColor: colors.primary}}));
  const variables = StyleSheet.generateVariables(({colors}) => ({primary: colors.primary}));
  expect(styles.box.backgroundColor).toBe('#1c6cfd');

  buildGlobalStyles({colors: {primary: '#aa0000'}});
  expect(styles.box.backgroundColor).toBe('#aa0000');
  // Spreading lists the proxy's keys and their descriptors, so this covers more than reading one
  // property.
  expect({...variables}).toEqual({primary: '#aa0000'});
});

test('a style stays the same object between two builds, so that views need not be drawn again', () => {
  const styles = StyleSheet.create({box: {flex: 1}});
  // `toBe` compares identity: two reads without a build between them must return the cached
  // result.
  expect(styles.box).toBe(styles.box);
});

test("a brand's colour with the name of a computed one wins", () => {
  const variables = StyleSheet.generateVariables(({colors}) => ({
    text: colors.textPrimary,
    hint: colors.textHint,
  }));
  // The bases' own colours are laid over the descriptors' results again, so `textPrimary` keeps
  // the brand's value. `textHint` has none here and stays computed.
  buildGlobalStyles({colors: {textPrimary: '#123456'}});
  expect({...variables}).toEqual({text: '#123456', hint: '#646470'});
});

test('what holds on one platform only is taken there and left out elsewhere', () => {
  const styles = StyleSheet.create({box: {padding: 1, ios: {padding: 2}, android: {margin: 3}}});
  expect(styles.box).toEqual({padding: 1, margin: 3});
  webSettings.set({os: 'ios'});
  // The platform is no part of what the cache compares. Without this build the style read above,
  // with android's margin, would be returned again.
  buildGlobalStyles();
  expect(styles.box).toEqual({padding: 2});
});

test('left and right change places while the layout runs from right to left', () => {
  const styles = StyleSheet.create({
    box: {marginLeft: 4, borderTopRightRadius: 2, right: 0, marginStart: 1},
    text: {textAlign: 'left'},
  });
  // The direction is compared on each read, so no build is needed here. `marginStart` keeps its
  // name, as it already depends on the direction.
  webSettings.set({isRTL: true});
  expect(styles.box).toEqual({marginRight: 4, borderTopLeftRadius: 2, left: 0, marginStart: 1});
  expect(styles.text).toEqual({textAlign: 'right'});
});

test('borders stay as they are where the phone draws them the other way round by itself', () => {
  // Set before the first read, because a computed style is kept and would not ask again.
  const mirrorsBorders = vi.spyOn(layoutDirection, 'mirrorsBorders').mockReturnValue(true);
  webSettings.set({isRTL: true});
  const styles = StyleSheet.create({box: {marginLeft: 4, borderLeftWidth: 1, borderTopRightRadius: 2}});
  expect(styles.box).toEqual({marginRight: 4, borderLeftWidth: 1, borderTopRightRadius: 2});
  mirrorsBorders.mockRestore();
});

test('text types follow the system font scale only where that is switched on', () => {
  webSettings.set({fontScale: 1.5});
  const sizes = (isScalingEnabled: boolean) => {
    const textTypes = StyleSheet.generateVariables(variables => fontDescriptors(isScalingEnabled)(variables));
    return textTypes.body_S_light;
  };
  // The line height is 14 × 1.3 = 18.2. With scaling on, the size is 14 × 1.5 = 21.
  expect(sizes(false)).toMatchObject({fontSize: 14, lineHeight: 18.2});
  expect(sizes(true)).toMatchObject({fontSize: 21});
});

test('a style that is scaled when it is read is scaled once', () => {
  const mobileConfigs = {fontScalingEnabled: true};
  webSettings.set({fontScale: 1.5});
  StylesManager.initialize();
  StylesManager.getInstance().setApplicationConfig({mobileConfigs});
  buildGlobalStyles({}, mobileConfigs);
  // Scaling a size that had already been scaled would give 14 × 1.5 × 1.5 = 31.5.
  expect(styleVariablesGenerator.withDynamicFont('chatMessage')).toMatchObject({fontSize: 21});
  StylesManager.initialize();
});
