// @vitest-environment jsdom
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import {isPressUnderWay} from '../../platform/input/pressUnderWay';
import {webSettings} from '../../platform/webSettings.web';
import {buildGlobalStyles} from '../theme/buildGlobalStyles';
import {columnsFor} from './buttons/ButtonGrid';
import {ImageCacheProvider, type ImageFileManager} from './images/imageCache/ImageCacheProvider';
import {NetworkImage, type RenderedImageProps} from './images/NetworkImage';
import {ProfileImage} from './images/ProfileImage';
import {nearestPoint, restingPoint} from './overlays/draggableView';
import {Whisper} from './overlays/InAppBanner';
import {insetStyle} from './SafeAreaView';
import {SearchBar} from './SearchBar';

// Vitest moves this call above the imports, so the banner gets the mock too. A press counts as
// over unless a test says otherwise.
vi.mock('../../platform/input/pressUnderWay', () => ({isPressUnderWay: vi.fn(() => false)}));

beforeEach(() => {
  // The clock is replaced before anything is rendered, so that `pass` governs the timers that the
  // components start.
  vi.useFakeTimers();
  buildGlobalStyles();
});
afterEach(() => {
  cleanup();
  // The provider is held by NetworkImage itself and would otherwise reach into the next test.
  NetworkImage.setCacheProvider(undefined);
  vi.useRealTimers();
});

/**
 * The async variant also lets promises settle, so `pass(0)` is enough to deliver an answer that is
 * ready. `act` applies the state changes that follow before the next expectation reads the page.
 */
const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));

describe('the banner', () => {
  test('goes 5 seconds after it came, also when its content has changed meanwhile', async () => {
    const onSilent = vi.fn();
    const {rerender} = render(<Whisper show title="One" onSilent={onSilent} />);
    await pass(3000);
    rerender(<Whisper show title="Two" onSilent={onSilent} />);
    screen.getByText('Two');
    // 3000 + 1990 is 4990 ms, just short of the 5 seconds. The next 400 ms lead past them and
    // leave time for hiding. Had the new title restarted the clock, nothing would go before 8000
    // ms.
    await pass(1990);
    expect(onSilent).not.toHaveBeenCalled();
    await pass(400);
    expect(onSilent).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('Two')).toBeNull();
  });

  test('lets presses through while it comes, and as long as one goes on that began before', async () => {
    vi.mocked(isPressUnderWay).mockReturnValue(true);
    const {container} = render(<Whisper show title="One" />);
    const isPressableAfter = async (time: number) => {
      await pass(time);
      return getComputedStyle(container.firstElementChild as Element).pointerEvents !== 'none';
    };
    expect(await isPressableAfter(350)).toBe(false);
    // The press ends 350 ms after the banner came. It still lets presses through 200 ms later, and
    // takes them 300 ms after the release.
    vi.mocked(isPressUnderWay).mockReturnValue(false);
    expect(await isPressableAfter(200)).toBe(false);
    expect(await isPressableAfter(100)).toBe(true);
  });

  test('that has been removed tells nobody anything', async () => {
    const onSilent = vi.fn();
    render(<Whisper show title="One" onSilent={onSilent} />).unmount();
    // Twice the banner's 5 seconds, so a timer left running would have fired by now.
    await pass(10_000);
    expect(onSilent).not.toHaveBeenCalled();
  });

  test('hides when it is pressed, but only where a press does something', async () => {
    const onPress = vi.fn();
    const {rerender} = render(<Whisper show title="One" />);
    fireEvent.click(screen.getByText('One'));
    await pass(1000);
    screen.getByText('One');
    rerender(<Whisper show title="One" onPress={onPress} />);
    // The second click meets a banner that is already hiding and must not count again. Only 2000
    // ms have passed at the end, so it is the press that hides the banner, not its 5 seconds.
    fireEvent.click(screen.getByText('One'));
    fireEvent.click(screen.getByText('One'));
    await pass(1000);
    expect(onPress).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('One')).toBeNull();
  });
});

test('the search bar reports the text once typing has paused, and says what was typed', async () => {
  const onChangeText = vi.fn();
  render(<SearchBar placeholder="Search" onChangeText={onChangeText} />);
  // The texts come at 0, 100 and 200 ms. At 300 ms nothing has been reported, as each change
  // starts the wait again; by 600 ms the last text has been, and it alone.
  for (const value of ['p', 'pa', 'par']) {
    fireEvent.change(screen.getByPlaceholderText('Search'), {target: {value}});
    await pass(100);
  }
  expect(onChangeText).not.toHaveBeenCalled();
  await pass(300);
  expect(onChangeText.mock.calls).toEqual([['par']]);
  expect(screen.getByTestId('searchBar').getAttribute('aria-label')).toBe('Search. You have typed, par');
});

describe('a network image', () => {
  test('draws the local copy of its latest source, whichever copy comes first', async () => {
    // Keeps the resolver of each address, so that the test decides in which order the copies are
    // found.
    const found: Record<string, (path: string) => void> = {};
    NetworkImage.setCacheProvider({
      isAvailable: () => true,
      isCacheable: (url): url is string => typeof url === 'string',
      getCachedImagePath: url => new Promise(resolve => Object.assign(found, {[url]: resolve})),
      cacheImage: async () => '',
      clearCache: async () => {},
    });
    const drawn = vi.fn(() => null);
    const {rerender} = render(<NetworkImage source={{uri: 'https://a/1.png'}} renderImage={drawn} />);
    rerender(<NetworkImage source={{uri: 'https://a/2.png'}} renderImage={drawn} />);
    // The newer source is answered first and the older one late, which must not replace it. The
    // bare path `/cache/2` is drawn as a file address.
    found['https://a/2.png']('/cache/2');
    await pass(0);
    found['https://a/1.png']('/cache/1');
    await pass(0);
    expect(drawn).toHaveBeenLastCalledWith(expect.objectContaining({source: {uri: 'file:///cache/2'}}));
  });

  test('is drawn from its address when no copy can be made', async () => {
    const onError = vi.fn();
    NetworkImage.setCacheProvider({
      isAvailable: () => true,
      isCacheable: (url): url is string => typeof url === 'string',
      // Looking for a copy and making one fail with different errors, which shows that the caller
      // is told of the second, 'offline'.
      getCachedImagePath: () => Promise.reject(new Error('none')),
      cacheImage: () => Promise.reject(new Error('offline')),
      clearCache: async () => {},
    });
    const drawn = vi.fn(() => null);
    render(<NetworkImage source={{uri: 'https://a/1.png'}} renderImage={drawn} onError={onError} />);
    await pass(0);
    expect(onError).toHaveBeenCalledWith(new Error('offline'));
    expect(drawn).toHaveBeenLastCalledWith(expect.objectContaining({source: {uri: 'https://a/1.png'}}));
  });

  test('is drawn from its address when the local copy is broken, which is then dropped', async () => {
    const [onError, deleteCachedImage] = [vi.fn(), vi.fn()];
    NetworkImage.setCacheProvider({
      ...ImageCacheProvider,
      isAvailable: () => true,
      getCachedImagePath: async () => '/cache/half',
      deleteCachedImage,
    });
    const drawn = vi.fn((_: RenderedImageProps) => null);
    render(<NetworkImage source={{uri: 'https://a/1.png'}} renderImage={drawn} onError={onError} />);
    await pass(0);
    // Stands in for a picture component that cannot read the file. The callback is taken from the
    // latest drawing, and `act` lets the state change take effect before the source is read again.
    act(() => drawn.mock.lastCall?.[0].onError?.('not a picture'));
    expect(drawn.mock.lastCall?.[0].source).toEqual({uri: 'https://a/1.png'});
    expect(deleteCachedImage).toHaveBeenCalledWith('https://a/1.png', expect.anything());
    // The caller hears nothing, since the address itself has not failed.
    expect(onError).not.toHaveBeenCalled();
  });

  test.each(['ios', 'android'] as const)(
    'keeps its place, without a loader if the caller wants none: %s',
    os => {
      webSettings.set({os});
      NetworkImage.setCacheProvider({
        ...ImageCacheProvider,
        isAvailable: () => true,
        // A promise that never settles keeps the picture waiting, the state in which a loader
        // shows.
        getCachedImagePath: () => new Promise(() => {}),
      });
      const style = {width: 40, height: 40};
      const draw = (noLoader: object) =>
        render(<NetworkImage source={{uri: 'https://a/1.png'}} style={style} {...noLoader} />).container;
      expect(draw({}).querySelector('[role=progressbar]')).not.toBeNull();
      const quiet = draw({renderLoader: () => null});
      expect(quiet.querySelector('[role=progressbar]')).toBeNull();
      // Even with an empty loader the outer element has the width from the style, so the content
      // around it does not jump when the picture comes.
      expect(getComputedStyle(quiet.firstElementChild as Element).width).toBe('40px');
      // The settings are shared by the tests, so the os of the 'ios' run must not stay behind.
      webSettings.set({os: 'android'});
    },
  );

  test('is drawn from its address, and is no failure, where the app can store no files', async () => {
    const noFileManager = () => {
      throw new Error('No file utility module available');
    };
    ImageCacheProvider.setFileManager({getCacheDirectory: noFileManager} as unknown as ImageFileManager);
    NetworkImage.setCacheProvider(ImageCacheProvider);
    render(<ProfileImage profileInfo={{name: 'Nora', url: 'https://a/nora.png'}} />);
    await pass(0);
    // The initial would show that the picture had been given up, as in the test of a failing
    // picture below.
    expect(screen.queryByText('N')).toBeNull();
    // This is awaited, so the test also fails if clearing rejects when there is no cache
    // directory.
    await ImageCacheProvider.clearCache();
  });
});

test('a picture whose address is no text is not handed to the phone', () => {
  const source = {uri: {url: 'https://a/photo.png'} as never};
  expect(render(<NetworkImage source={source} />).container.innerHTML).toBe('');
});

test('a picture that fails gives way to the initial until another address comes', async () => {
  // A plain function, because an arrow function has no `this` of its own to stand for the new
  // image. The error waits for a microtask, so that the component can set `onerror` after creating
  // the image.
  const failing = vi.spyOn(globalThis, 'Image').mockImplementation(function (this: HTMLImageElement) {
    queueMicrotask(() => this.onerror?.(new Event('error')));
  } as never);
  const {rerender} = render(<ProfileImage profileInfo={{name: 'émile', url: 'https://a/1.png'}} />);
  expect(screen.queryByText('É')).toBeNull();
  await pass(0);
  screen.getByText('É');
  // The second address must get an image that does not fail, or the initial could come back.
  failing.mockRestore();
  rerender(<ProfileImage profileInfo={{name: 'émile', url: 'https://a/2.png'}} />);
  expect(screen.queryByText('É')).toBeNull();
});

// Each row overrides the defaults below. Three columns of 88 with two gaps of 8 take 280 of the
// 320; four would take 376. With words 120 wide, three would take 376 as well, so two remain. No
// width still gives one column, and a single button never gets more than one.
test.each([
  [{columnCount: 2}, 2],
  [{}, 3],
  [{maxSupportedColumns: 2}, 2],
  [{width: 0}, 1],
  [{columnCount: 3, wordWidth: 120}, 2],
  [{buttonCount: 1, columnCount: 4}, 1],
])('a grid of 5 buttons in a width of 320 with %o has %d columns', (request, columns) => {
  expect(columnsFor({buttonCount: 5, width: 320, minWidth: 88, gap: 8, ...request})).toBe(columns);
});

test('a dragged view comes to rest in the nearest corner', () => {
  const [area, view] = [
    {width: 400, height: 800},
    {width: 100, height: 200},
  ];
  const margins = {top: 30, right: 20, bottom: 40, left: 10};
  const corners = (['TOP_LEFT', 'TOP_RIGHT', 'BOTTOM_LEFT', 'BOTTOM_RIGHT'] as const).map(location =>
    restingPoint(location, area, view, margins),
  );
  // The corners have x = 10 or 400 - 100 - 20 = 280, and y = 30 or 800 - 200 - 40 = 560. From
  // (200, 500) the right is 80 away against 190, the bottom 60 against 470.
  expect(nearestPoint({x: 200, y: 500}, corners)).toEqual({x: 280, y: 560});
});

test('a safe area adds an inset to the own space, or takes the larger of both', () => {
  const insets = {top: 47, right: 0, bottom: 34, left: 0};
  const style = {paddingVertical: 10, paddingBottom: 50};
  // The top takes its 10 from `paddingVertical`: 10 + 47 = 57. The more specific `paddingBottom`
  // wins below: 50 + 34 = 84. With 'maximum' the larger of 50 and 34 stays, and the top, not being
  // named, is left out.
  expect(insetStyle(style, insets, ['top', 'bottom'])).toEqual({paddingTop: 57, paddingBottom: 84});
  expect(insetStyle(style, insets, {bottom: 'maximum'})).toEqual({paddingBottom: 50});
});
