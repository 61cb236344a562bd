type BackHandler = () => unknown;

interface SceneStack {
  /** The key of the scene on top: its name, "-" and a number. */
  getCurrentScene(): string | undefined;
  popScene(): void;
}

const handlers = new Map<string, BackHandler>();
let stack: SceneStack | undefined;

/** Who answers the phone's back button, by the name of the scene on top. */
export const BackPressRegistry = {
  registerListener(sceneName: string, handler: BackHandler): void {
    handlers.set(sceneName, handler);
  },
  unregisterListener(sceneName: string): void {
    handlers.delete(sceneName);
  },
  /** The navigation hands itself in here, since it lies above this file. */
  setSceneStack(sceneStack: SceneStack | undefined): void {
    stack = sceneStack;
  },
  /** Always takes the press: the system's own answer would be to leave the app. */
  onBackPressed(): boolean {
    const key = stack?.getCurrentScene() ?? '';
    const handler = handlers.get(key.slice(0, Math.max(0, key.lastIndexOf('-'))));
    if (handler) handler();
    else stack?.popScene();
    return true;
  },
};
