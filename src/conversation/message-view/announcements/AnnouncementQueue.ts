import {screenReader} from '../../../platform/accessibility/screenReader';
import {speech} from '../../../platform/accessibility/speech';
import {platform} from '../../../platform/platform';
import {LocalisationManager} from '../../../ui-foundation/intl/LocalisationManager';

/** Reads messages out one after the other, each once the one before it is done. */
export class AnnouncementQueue<Item> {
  private waiting: Item[] = [];
  private isReading = false;

  /** `toText` gives nothing for what is not to be read. */
  constructor(private readonly toText: (item: Item) => string | undefined) {}

  announce(...items: readonly Item[]): void {
    this.waiting.push(...items);
    this.readNext();
  }

  /** Follows the voice until the returned function is called; that also drops what still waits. */
  start(): () => void {
    const unsubscribe = platform.isIOS
      ? screenReader.subscribeAnnouncementFinished(wasRead => (wasRead ? this.readNext() : this.clear()))
      : speech.subscribe(event => {
          this.isReading = event === 'start';
          if (event === 'finish') this.readNext();
          if (event === 'cancel') this.clear();
        });
    return () => {
      unsubscribe();
      this.clear();
    };
  }

  private clear(): void {
    this.waiting = [];
  }

  private readNext(): void {
    while (!this.isReading && this.waiting.length > 0) {
      const text = this.toText(this.waiting.shift() as Item);
      if (!text) continue;
      if (platform.isIOS) screenReader.announce(text, {queue: true});
      else speech.speak(text, {language: LocalisationManager.getApplicationLocale()});
      return;
    }
  }
}
