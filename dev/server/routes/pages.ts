/*
 * Builds the small web pages that the messenger opens, and answers the requests around them. Apart
 * from the agent's screen, they are put together by `page`, which adds the shared styles and the
 * `tell` function before the page's own script; the survey and the workflows report through
 * `tell`. Query fields and the flags of a workflow choose how a page behaves, such as reporting
 * twice. The agent's screen has its own page, and its routes work on state that the co-browsing
 * module keeps by room or code.
 */
import {agentScreenPage, SHARING_PATH} from '../brand/agentScreen';
import {workflows} from '../brand/workflows';
import {asText, type Exchange, FileAnswer, HttpError, notFound, type Routes} from '../http/exchange';
import {hearOfVendor, isLive, showAgentScreen} from '../people/coBrowsing';
import {findSession} from '../world/sessions';

/** Web pages of the brand that the messenger shows inside itself. Each tells its own window how it went. */
export const pageRoutes: Routes<Exchange> = {
  'GET /pages/survey': ({query}) =>
    page(
      'Your last order',
      `<p>How likely are you to shop with us again?</p>
       <div class="row">${[1, 2, 3, 4, 5].map(value => `<button data-rating="${value}">${value}</button>`).join('')}</div>
       <textarea placeholder="Tell us more, if you like"></textarea>
       <button class="main" data-action="SURVEY_SUBMIT">Send</button>
       <button data-action="SURVEY_CANCEL">Not now</button>
       ${query.happening === 'stranger' ? ADVERTISEMENT : ''}`,
      `const happening = ${asScriptValue(query.happening)};
       if (happening === 'leaves') location.href = 'hazelreed://pay?to=stranger';
       document.addEventListener('click', ({target}) => {
         const {rating, action} = target.dataset;
         if (rating) for (const button of document.querySelectorAll('[data-rating]'))
           button.classList.toggle('chosen', button === target);
         if (!action) return;
         const report = JSON.stringify({action, payload: {error: happening === 'fails'}});
         tell(report);
         if (happening === 'twice') tell(report);
       });`,
    ),

  /** Stands in a frame inside another page, and tells every window above it that all is over. */
  'GET /pages/advertisement': () =>
    page(
      'New mugs',
      '<p>Only this week.</p>',
      `for (let above = window; above !== above.parent; ) {
         above = above.parent;
         above.postMessage(JSON.stringify({action: 'SURVEY_SUBMIT'}), '*');
         above.postMessage(JSON.stringify({eventName: '@quillmar/GUIDED_WORKFLOW_COMPLETED'}), '*');
       }`,
    ),

  /** Lets a workflow page know who is there, then sends the browser on to it. */
  'GET /api/livechat/authenticate/run-gw': ({world, query}) => {
    // The token is checked before the target is looked at, so without a session the answer is 401
    // whatever the address says.
    if (!findSession(world, query.chatToken)) throw new HttpError(401, 'There is no session with this token');
    // `new URL` throws on text that is no full address, so `canParse` asks first. Such text, a
    // bare path like `/pages/returns` included, leaves the target undefined and ends in the same
    // 400 as a foreign page.
    const target = URL.canParse(query.r) ? new URL(query.r) : undefined;
    if (target?.origin !== world.origin) throw new HttpError(400, 'The page does not belong to this server');
    // `location.replace` keeps this page out of the history; otherwise going back would land here
    // and be sent forward again.
    return page('One moment', '', `location.replace(${asScriptValue(target.href)})`);
  },

  'GET /guided-workflows/:appId': ({query}) => {
    // `gwId` alone picks the workflow; the `appId` in the path is not compared.
    const workflow = workflows.find(({gwId}) => gwId === query.gwId);
    if (!workflow) throw notFound('There is no such workflow');
    const {title, question = 'Do you have your order number at hand?', hasField} = workflow;
    // Turned into a number before it goes into the markup, so no text from the address gets there.
    // A missing number, zero or anything unreadable shows `Without a case`.
    const caseNumber = Number(query.caseNumber);
    // The main button carries the progress in its data attributes. Its first click has a `step`,
    // which the script swaps for the event `COMPLETED`, so nothing is reported until the second
    // click. `event` is read before that swap, which keeps one click from doing both. With
    // `endsTwice` a `CLOSED` follows each clicked event: completing reports `COMPLETED` and
    // `CLOSED`, leaving reports `CLOSED` twice. `isSilent` holds back `LOADED` alone.
    return page(
      title,
      `<p>${caseNumber ? `Case ${caseNumber}` : 'Without a case'}</p>
       <p class="step">${question}</p>
       ${hasField ? '<textarea aria-label="Answer"></textarea>' : ''}
       <button class="main" data-step="next">${hasField ? 'Go on' : 'Yes'}</button>
       <button data-event="CLOSED">Leave</button>`,
      `const {isSilent, endsTwice} = ${asScriptValue(workflow)};
       const report = name => tell({eventName: '@quillmar/GUIDED_WORKFLOW_' + name});
       addEventListener('load', () => isSilent || report('LOADED'));
       document.addEventListener('click', ({target}) => {
         const {step, event} = target.dataset;
         if (event) report(event);
         if (event && endsTwice) report('CLOSED');
         if (step) {
           document.querySelector('textarea')?.remove();
           document.querySelector('.step').textContent = 'That is all we need. We will write to you.';
           target.textContent = 'Done';
           target.dataset.event = 'COMPLETED';
           delete target.dataset.step;
         }
       });`,
    );
  },

  'GET /pages/returns': () =>
    page('Free returns', '<p>Thirty days, and we pay for the parcel. Use the box that it came in.</p>', ''),

  'GET /pages/agent-screen': ({world, query}) => {
    // The result is not needed for the page. The state route below makes the same call for the
    // room and asks `isLive` about what it returns.
    showAgentScreen(world, asText(query.room));
    return new FileAnswer('text/html; charset=utf-8', agentScreenPage(asText(query.way), asText(query.room)));
  },
  /** Whether the agent still shows it. */
  'GET /pages/agent-screen/state': ({world, query}) => isLive(showAgentScreen(world, asText(query.room))),

  /** The vendor of the co-browsing tells how a session goes on. */
  [`POST ${SHARING_PATH}/:code/:news`]: ({world, params}) => hearOfVendor(world, params.code, params.news),

  /** For a frame inside an article. */
  'GET /pages/film': () =>
    page(
      'Glazing',
      '<video src="/pictures/glazing.mp4" autoplay muted loop playsinline style="width: 100%"></video>',
      '',
    ),
};

/** From another origin: the server answers to both names. */
const ADVERTISEMENT = `<iframe id="stranger" title="Advertisement" style="width: 100%; height: 160px"></iframe>
  <script>
    document.getElementById('stranger').src =
      location.origin.replace('localhost', '127.0.0.1') + '/pages/advertisement';
  </script>`;

/**
 * Undefined becomes null, because `JSON.stringify` would otherwise give no text to put into the
 * script. Each `<` is written as an escape, since a closing script tag inside a value would end
 * the element early; the script reads the escape back as the same character.
 */
const asScriptValue = (value: unknown) => JSON.stringify(value ?? null).replaceAll('<', '\\u003c');

/** A native app listens at the page's own window; in a browser the page stands in a frame and tells the one around it. */
const TELL = `function tell(message) {
  window.postMessage(message, '*');
  if (parent !== window) parent.postMessage(typeof message === 'string' ? message : JSON.stringify(message), '*');
}`;

/**
 * Title, content and script go in as they are, without escaping. Callers must pass finished
 * markup, and bring anything from a request into another form first, as the survey does with
 * `asScriptValue` and the workflow page with `Number`. `TELL` shares one script element with the
 * page's own code, so that code can call `tell` directly, with a string or an object: the page's
 * own window gets it unchanged, the parent gets text. An empty script is fine for pages that
 * report nothing.
 */
const page = (title: string, content: string, script: string) =>
  new FileAnswer(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="icon" href="data:,">
<title>${title}</title>
<style>
  :root { color-scheme: light dark; }
  body { font: 16px/1.5 Roboto, system-ui, sans-serif; margin: 0; padding: 24px 20px; color: #22302a; background: #fff; }
  h1 { font-size: 22px; margin: 0 0 12px; }
  button { font: inherit; display: block; width: 100%; margin-top: 12px; padding: 12px; border-radius: 12px;
    border: 1px solid #cfd8d3; background: none; color: inherit; cursor: pointer; }
  button.main, button.chosen { background: #2f6b52; border-color: #2f6b52; color: #fff; }
  .row { display: flex; gap: 8px; }
  textarea { font: inherit; box-sizing: border-box; width: 100%; height: 96px; margin-top: 16px; padding: 12px;
    border-radius: 12px; border: 1px solid #cfd8d3; background: none; color: inherit; }
  @media (prefers-color-scheme: dark) { body { background: #1c1c1f; color: #e8ebe9; } }
</style>
<h1>${title}</h1>
${content}
<script>${TELL}
${script}</script>
</html>`,
  );
