/** How long the app has been away. */
export class AppActivityTracker {
  private isActive = true;
  private deactivatedAt = 0;

  setAppActive(isActive: boolean): void {
    this.isActive = isActive;
    if (!isActive) this.deactivatedAt = Date.now();
  }

  getLastActiveTimeDifference = (): number => (this.isActive ? 0 : Date.now() - this.deactivatedAt);
}
