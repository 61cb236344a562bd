interface Size {
  width: number;
  height: number;
}

const SMALL_RADIUS = 30;

/**
 * The part of the picture that fills the small view without being squeezed, in the measure of the whole picture. The
 * small view draws everything smaller, corners too.
 */
export function cutOut(area: Size, small: Size) {
  const across = small.width / area.width;
  const down = small.height / area.height;
  const scale = Math.max(across, down);
  const width = small.width / scale;
  const height = small.height / scale;
  return {
    /** Whether the small view draws the picture's height smaller than its width. */
    isTall: across > down,
    frame: {
      left: (area.width - width) / 2,
      top: (area.height - height) / 2,
      width,
      height,
      borderRadius: SMALL_RADIUS / scale,
    },
  };
}
