/*
 * Draws a picture from a local copy when the module's cache provider takes its address, else
 * straight from the source. useCachedSource finds or downloads the copy, and NetworkImageView
 * turns the resulting state into a loader, an error view or the picture. A copy that cannot be
 * drawn is dropped in favour of the source. The provider is shared by all pictures, so it should
 * be set before the first one mounts.
 */
import {memo, type ReactNode, type Ref, useEffect, useRef, useState} from 'react';
import {
  ActivityIndicator,
  type ActivityIndicatorProps,
  Image,
  type ImageProps,
  type ImageStyle,
  type ImageURISource,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {EMPTY_OBJECT, isSameContent} from '../../../core/utils/objects';
import {platform} from '../../../platform/platform';
import {useLatest} from '../../contexts/hooks';
import {useOnceOnlineAgain} from '../../contexts/onlineAgain';
import type {ImageCacheOptions} from './imageCache/cachePath';
import {ImageCacheProvider, type ResolveHeaders} from './imageCache/ImageCacheProvider';
import {PlainImage} from './PlainImage';

export type ImageSource = ImageURISource | number;

/** A configured picture can be a plain address. */
export const toImageSource = (picture: ImageSource | string): ImageSource =>
  typeof picture === 'string' ? {uri: picture} : picture;

export type RenderedImageProps = Omit<ImageProps, 'source' | 'style' | 'ref' | 'onError'> & {
  source?: ImageSource;
  style?: StyleProp<ImageStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  imageRef?: Ref<Image>;
  children?: ReactNode;
  onError?: (error: unknown) => void;
};

export interface NetworkImageProps
  extends Omit<RenderedImageProps, 'source' | 'imageRef' | 'src' | 'srcSet'>,
    ImageCacheOptions {
  source: ImageSource | undefined;
  /** Drawn under the loader, and once more after a failure. */
  placeholder?: ImageSource;
  testId?: string;
  loaderProps?: ActivityIndicatorProps;
  resolveHeaders?: ResolveHeaders;
  renderImage?: (props: RenderedImageProps) => ReactNode;
  renderLoader?: (props: {style: StyleProp<ViewStyle>}) => ReactNode;
  /** Drawn instead of everything once the picture has failed for good. */
  renderError?: () => ReactNode;
  ref?: Ref<Image>;
}

/**
 * Narrowed to what is called here, so a substitute can stay small. Deleting is optional, and
 * dropCopy copes without it.
 */
type CacheProvider = Pick<
  typeof ImageCacheProvider,
  'isAvailable' | 'isCacheable' | 'getCachedImagePath' | 'cacheImage' | 'clearCache'
> &
  Partial<Pick<typeof ImageCacheProvider, 'deleteCachedImage'>>;

/**
 * A plain module variable: changing it renders nothing anew, and mounted pictures notice it only
 * when they next resolve.
 */
let cacheProvider: CacheProvider | undefined;

const CENTRED: ViewStyle = {alignItems: 'center', justifyContent: 'center', backgroundColor: 'transparent'};
const FILLING: ViewStyle = {flexGrow: 1, flexShrink: 1, alignItems: 'center', justifyContent: 'center'};

const uriOf = (source: ImageSource | undefined): string | undefined =>
  typeof source === 'object' ? source.uri : undefined;

const isCacheable = (source: ImageSource | undefined): boolean =>
  Boolean(cacheProvider?.isCacheable(uriOf(source)) && cacheProvider.isAvailable());

/**
 * React wants a key given directly and not inside spread props, so it is taken out first.
 */
const renderPlainImage = ({key, ...props}: RenderedImageProps & {key?: string}) => (
  <PlainImage key={key} {...props} />
);

/**
 * Read together: isCacheable without a path means still loading, with a path the local file is
 * drawn, and false means the source itself is drawn.
 */
interface Resolved {
  isCacheable: boolean;
  path?: string;
  hasFailed: boolean;
}

/** Finds or makes the local copy of the source. What an earlier source still had under way is dropped. */
function useCachedSource({
  source,
  placeholder,
  useQueryParamsInCacheKey,
  cacheGroup,
  resolveHeaders,
  onError,
}: NetworkImageProps) {
  // Decided during the first render, so a cacheable picture starts with its loader and not with a
  // request of its own.
  const [resolved, setResolved] = useState<Resolved>(() => ({
    isCacheable: isCacheable(source),
    hasFailed: false,
  }));
  // Raising it runs the effect again and changes the picture's key, so an unchanged address gets a
  // fresh try.
  const [attempt, setAttempt] = useState(1);
  useOnceOnlineAgain(resolved.hasFailed, () => {
    setAttempt(count => count + 1);
    setResolved({isCacheable: isCacheable(source), hasFailed: false});
  });
  // Lets a download that outlasts a render use the newest headers and error handler, without
  // either of them restarting the effect.
  const latest = useLatest({source, resolveHeaders, onError});
  // The number of the newest resolve; a result that carries an older number is dropped.
  const run = useRef(0);
  // False once the placeholder was the last thing resolved, so that its own failure does not
  // resolve it again without end.
  const mayRetry = useRef(true);

  const resolve = async (wanted: ImageSource | undefined, mayRetryAfterwards: boolean) => {
    run.current += 1;
    const thisRun = run.current;
    const finish = (result: Partial<Resolved>) => {
      if (thisRun !== run.current) return;
      mayRetry.current = mayRetryAfterwards;
      // Giving back the known object when nothing differs lets React skip the render.
      setResolved(known => {
        const next = {...known, ...result};
        return isSameContent(known, next) ? known : next;
      });
    };
    const url = uriOf(wanted);
    // Numeric sources, sources without an address and addresses the provider declines are drawn as
    // they are.
    if (!cacheProvider || !url || !isCacheable(wanted)) return finish({isCacheable: false});

    const options = {useQueryParamsInCacheKey, cacheGroup};
    try {
      // A rejected lookup is taken as "no copy yet" and leads to cacheImage; if that fails too,
      // the outer catch gives up on the copy.
      const path = await cacheProvider
        .getCachedImagePath(url, options)
        .catch(() => cacheProvider?.cacheImage(url, options, latest.current.resolveHeaders));
      finish({isCacheable: true, path});
    } catch (error) {
      // A run that has been replaced must not report its error for a picture nobody waits for any
      // more.
      if (thisRun === run.current) latest.current.onError?.(error);
      finish({isCacheable: false, path: undefined});
    }
  };

  // Callers such as ProfileImage build a new source object on each render. Its JSON text stays the
  // same while the content does, so the work is not restarted.
  const content = JSON.stringify(source);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only other content makes a source a new one
  useEffect(() => {
    resolve(latest.current.source, true);
    return () => {
      // Disowns the run under way, on unmount as well as before the next one, so its late result
      // sets no state.
      run.current += 1;
    };
  }, [content, attempt]);

  // Handles a picture that failed without a local copy. Setting hasFailed brings up renderError,
  // if there is one, and arms the retry above.
  const fail = () => {
    setResolved(known => ({...known, hasFailed: true}));
    if (typeof placeholder === 'object' && mayRetry.current) resolve(placeholder, false);
  };

  /** An app that ends while it downloads leaves half a picture behind. */
  const dropCopy = () => {
    // The options match those of the lookup, since they go into finding the copy.
    const url = uriOf(latest.current.source);
    if (url) void cacheProvider?.deleteCachedImage?.(url, {useQueryParamsInCacheKey, cacheGroup});
    // isCacheable has to turn false along with the path: a missing path alone would mean loading,
    // and the loader would stay.
    setResolved(known => ({...known, isCacheable: false, path: undefined}));
  };

  return {...resolved, attempt, fail, dropCopy};
}

/** A picture from the network, drawn from a local copy where the device can keep one. */
function NetworkImageView(props: NetworkImageProps) {
  const {
    source,
    placeholder,
    testId,
    loaderProps = EMPTY_OBJECT,
    ref,
    renderImage = renderPlainImage,
  } = props;
  const {style = EMPTY_OBJECT, renderLoader, renderError} = props;
  const {isCacheable: isFromCache, path, hasFailed, attempt, fail, dropCopy} = useCachedSource(props);
  const passed = passThrough(props);

  if (hasFailed && renderError) return renderError();

  if (isFromCache && !path) {
    const {style: loaderStyle = CENTRED, ...indicatorProps} = loaderProps as ActivityIndicatorProps;
    const indicator = <ActivityIndicator {...indicatorProps} size={20} />;
    const boxStyle = [style, CENTRED] as StyleProp<ViewStyle>;
    // Android cannot cut a loader's placeholder to a round shape.
    if (platform.os === 'android' && StyleSheet.flatten(boxStyle)?.borderRadius) {
      if (renderLoader) return loaderOrPlace(renderLoader, style as StyleProp<ViewStyle>);
      return <View style={[FILLING, boxStyle, loaderStyle]}>{indicator}</View>;
    }
    const contentStyle = [FILLING, loaderStyle];
    return renderImage({
      ...passed,
      style: [style, CENTRED] as StyleProp<ImageStyle>,
      source: placeholder,
      imageRef: ref,
      children: renderLoader ? (
        loaderOrPlace(renderLoader, contentStyle)
      ) : (
        <View style={contentStyle}>{indicator}</View>
      ),
    });
  }

  // The scheme is added here, so the provider has to return a bare path.
  const drawn = isFromCache && path ? {uri: `file://${path}`} : source;
  // A failing copy goes to dropCopy; a failing source goes to the caller's onError, and to fail
  // only when there is none. The key joins address and attempt, so a change of either mounts a new
  // picture.
  return renderImage({
    testID: testId,
    ...passed,
    onError: isFromCache ? dropCopy : (passed.onError ?? fail),
    style,
    source: drawn,
    imageRef: ref,
    ...{key: `${uriOf(drawn)} ${attempt}`},
  });
}

/** A caller that wants no loader still wants the picture's place kept free. */
const loaderOrPlace = (
  renderLoader: NonNullable<NetworkImageProps['renderLoader']>,
  style: StyleProp<ViewStyle>,
): ReactNode => renderLoader({style}) ?? <View style={style} />;

/**
 * Strips what is meant for this component. A prop added to NetworkImageProps for its own use must
 * be taken out here too, or it reaches the rendered image.
 */
function passThrough(props: NetworkImageProps): RenderedImageProps {
  const {source, placeholder, loaderProps, style, useQueryParamsInCacheKey, cacheGroup, ...others} = props;
  const {renderImage, renderLoader, renderError, resolveHeaders, testId, ref, ...passed} = others;
  return passed;
}

/**
 * Uses an existing copy but does not start a download; when the lookup fails, the network address
 * is measured instead.
 */
async function localAddress(url: string, options?: ImageCacheOptions): Promise<string> {
  if (!cacheProvider?.isCacheable(url)) return url;
  try {
    const path = await cacheProvider.getCachedImagePath(url, options);
    return platform.os === 'android' ? `file://${path}` : path;
  } catch {
    return url;
  }
}

export const NetworkImage = Object.assign(memo(NetworkImageView), {
  /** Measures a picture without drawing it. */
  getSize(
    url: string,
    onSuccess: (width: number, height: number) => void,
    onFailure: (error: unknown) => void = () => {},
    options?: ImageCacheOptions,
  ): void {
    localAddress(url, options).then(address => Image.getSize(address, onSuccess, onFailure));
  },
  setCacheProvider(provider: CacheProvider | undefined): void {
    cacheProvider = provider;
  },
  getCacheProvider: (): CacheProvider | undefined => cacheProvider,
  setDefaultCacheProvider(): void {
    cacheProvider = ImageCacheProvider;
  },
});
