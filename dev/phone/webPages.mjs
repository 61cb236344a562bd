/** Loads the web pages of the pretend phone in a browser, and hands what they post to the messenger. */
export function createWebPages({browser, phone, addressOf}) {
  const loaded = new Set();

  async function load(view, {html, uri, injectedJavaScript}) {
    const {width, height} = phone.look().placeOf(view).frame;
    const size = {width: Math.max(1, Math.round(width)), height: Math.max(1, Math.round(height))};
    const page = await browser.newPage({viewport: size});
    const tell = actionName => phone.tell(view, 'topAccessibilityAction', {actionName});
    await page.exposeFunction('postToPhone', tell);
    await page.addInitScript(() => {
      window.ReactNativeWebView = {postMessage: text => window.postToPhone(String(text))};
    });
    await page.goto(uri ? addressOf(uri) : 'about:blank');
    if (html) await page.setContent(html);
    if (injectedJavaScript) await page.evaluate(injectedJavaScript);
    tell('loaded');
  }

  /** Waits until nothing changes any more, neither in the messenger nor in its pages. */
  return async function rest() {
    await phone.rest();
    const {views} = phone.look();
    const all = list => list.flatMap(view => [view, ...all(view.children)]);
    const isNew = ({tag, props}) => props.nativeID?.startsWith('Page ') && !loaded.has(tag);
    const pages = all(views).filter(isNew);
    for (const view of pages) {
      loaded.add(view.tag);
      await load(view, JSON.parse(view.props.nativeID.slice('Page '.length)));
    }
    if (pages.length > 0) await rest();
  };
}
