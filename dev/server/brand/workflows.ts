import {articles} from './articles';

export interface Workflow {
  gwId: string;
  title: string;
  question?: string;
  /** The answer is written, not pressed. */
  hasField?: boolean;
  /** Its page never says that it is ready. */
  isSilent?: boolean;
  /** Its page reports both that it was completed and that it was closed. */
  endsTwice?: boolean;
}

const repairs = ['handle', 'lid', 'rim', 'foot', 'glaze', 'seam', 'hinge', 'drawer', 'cable', 'bulb'].flatMap(
  part =>
    ['chipped', 'loose', 'lost', 'worn'].map(state => ({
      gwId: `repair-${part}-${state}`,
      title: `The ${part} is ${state}`,
    })),
);

/** What the shop can do with somebody step by step. */
export const workflows: Workflow[] = [
  {gwId: 'find-my-parcel', title: 'Find my parcel'},
  {gwId: 'send-back', title: 'Send something back', endsTwice: true},
  {gwId: 'engrave', title: 'Have a name engraved', question: 'Which name shall it be?', hasField: true},
  {gwId: 'measure-a-room', title: 'Measure a room', isSilent: true},
  ...repairs,
];

/** All that a search for articles or for workflows can find. Workflows name no type of their own. */
export const findEntities = (entityType: unknown) =>
  entityType === 'GUIDED_WORKFLOW_CONTENT'
    ? workflows.map(({gwId, title}) => ({id: `workflow-${gwId}`, title, gwId}))
    : articles.map(({id, title}) => ({id, title, type: 'RUN_KB'}));
