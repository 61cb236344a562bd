/** How a video is played. */
export const PLAYER_TYPE = {FULL_SCREEN: 1, INLINE: 2, WEB: 3, DISABLED: 4} as const;
export type PlayerType = (typeof PLAYER_TYPE)[keyof typeof PLAYER_TYPE];

export const VIDEO_TYPE = {NATIVE: 'NATIVE', YOUTUBE: 'YOUTUBE', FACEBOOK: 'FACEBOOK', VK: 'VK'} as const;
export type VideoType = keyof typeof VIDEO_TYPE;

export const VIDEO_TYPE_VS_PLAYER_TYPE: Record<VideoType, PlayerType> = {
  NATIVE: PLAYER_TYPE.FULL_SCREEN,
  YOUTUBE: PLAYER_TYPE.FULL_SCREEN,
  VK: PLAYER_TYPE.WEB,
  FACEBOOK: PLAYER_TYPE.WEB,
};

/** Only a native video is played here; the others are pages of their sites. */
export function getVideoType(source: string): VideoType {
  if (source.includes('youtube')) return 'YOUTUBE';
  if (source.includes('http://vk.com/video_ext.php')) return 'VK';
  return source.includes('facebook') ? 'FACEBOOK' : 'NATIVE';
}
