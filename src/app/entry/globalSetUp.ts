import {platform} from '../../platform/platform';
import {FileManager} from '../../platform/providers/fileManager';
import {ImageCacheProvider} from '../../ui-foundation/kit/images/imageCache/ImageCacheProvider';
import {NetworkImage} from '../../ui-foundation/kit/images/NetworkImage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import './views';

// Runs when the host app starts, so it leaves for later what can wait. The first views may be drawn before any boot has
// brought a brand's theme.
StyleSheet.buildWhenRead(() => buildGlobalStyles());
ImageCacheProvider.setFileManager(FileManager);
// A browser keeps pictures by itself, and draws none from a file.
if (!platform.isWeb) NetworkImage.setCacheProvider(ImageCacheProvider);
