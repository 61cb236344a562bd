export interface MenuAccess {
  /** Not there for a message without a menu. */
  openMenu?: () => void;
  /** The next message, if there is one, has no menu. */
  isLastOfRun: boolean;
}
