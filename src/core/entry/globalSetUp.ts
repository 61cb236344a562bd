import {platform} from '../../platform/platform';
import {FileManager} from '../../platform/providers/fileManager';
import {ImageCacheProvider} from '../../ui-foundation/kit/imageCache/ImageCacheProvider';
import {NetworkImage} from '../../ui-foundation/kit/NetworkImage';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import './views';

// Runs once, when the messenger is loaded: the first views are drawn before any boot has brought a brand's theme.
buildGlobalStyles({}, {});
ImageCacheProvider.setFileManager(FileManager);
// A browser keeps pictures by itself, and draws none from a file.
if (!platform.isWeb) NetworkImage.setCacheProvider(ImageCacheProvider);
