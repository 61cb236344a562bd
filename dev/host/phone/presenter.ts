import {AppRegistry} from 'react-native';

const ROOT_COMPONENT = 'MessengerNativeLibrary';

/** Shows a root component over the app, as a native app presents a view of its own. */
export function createPresenter(screen: HTMLElement) {
  let end: (() => void) | undefined;

  // As on Android, a step back that nothing inside takes ends the presentation.
  window.addEventListener('keydown', event => {
    if (event.key === 'Escape') setTimeout(() => event.defaultPrevented || end?.());
  });

  return {
    present(context: Record<string, unknown> = {}, launchOptions?: Record<string, unknown>): void {
      end?.();
      const opener = document.activeElement;
      const covered = [...screen.children] as HTMLElement[];
      for (const element of covered) element.inert = true;
      const rootTag = document.createElement('div');
      rootTag.id = 'messenger';
      screen.append(rootTag);
      // In a browser this gives the root, which alone can end what it has begun.
      const root = AppRegistry.runApplication(ROOT_COMPONENT, {
        rootTag: rootTag as never,
        initialProps: {chatInitialisationContext: context, launchOptions},
      }) as unknown as {unmount: () => void};
      end = () => {
        end = undefined;
        root.unmount();
        rootTag.remove();
        for (const element of covered) element.inert = false;
        if (opener instanceof HTMLElement && document.hasFocus()) opener.focus({preventScroll: true});
      };
    },
    dismiss: () => end?.(),
  };
}
