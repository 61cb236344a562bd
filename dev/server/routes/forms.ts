/*
 * Serves the lookups and checks behind the messenger's forms. A client searches the courses, asks
 * for the labels of ids it already holds, and sends the form back after a change to have the
 * matching room filled in. These handlers read the fixed lists below, where ids are made from
 * titles. The vault route stands apart: it needs no signed exchange and answers with a new
 * reference.
 */
import {
  asText,
  badRequest,
  type Exchange,
  isRecord,
  type Routes,
  type SignedExchange,
} from '../http/exchange';
import {nextId} from '../world/ids';

const BASE = '/livechat/conversation';

/** What lookup fields are filled with. */
const courses = ['Wheel', 'Glaze', 'Felt', 'Weaving', 'Dyeing', 'Baskets'].flatMap(craft =>
  ['for beginners', 'for the brave', 'with children', 'in one evening'].map(name => {
    const title = `${craft} ${name}`;
    // `Wheel for beginners` gets the id `wheel-for-beginners`. The part before the first dash has
    // to stay a key of `rooms`, because the validation finds the room by it.
    return {id: title.toLowerCase().replaceAll(' ', '-'), name: title};
  }),
);

const rooms: Record<string, string> = {
  wheel: 'Studio',
  glaze: 'Kiln house',
  felt: 'Loft',
  weaving: 'Barn',
  dyeing: 'Yard',
};

/**
 * Choosing this course makes the validation answer without `filledForm`.
 */
const COURSE_WITHOUT_VALUES = 'baskets-in-one-evening';

export const formRoutes: Routes<SignedExchange> = {
  [`POST ${BASE}/lookup`]: ({body}) => {
    requireLookupType(body.lookupType);
    const {query, page, size} = isRecord(body.extraParams) ? body.extraParams : {};
    const found = courses.filter(({name}) => name.toLowerCase().includes(asText(query).toLowerCase()));
    // Pages count from zero. There are 24 courses, so with the default size of 20 an empty query
    // gets 20 and `hasMore` on page 0, then the last four on page 1, where the end of 40 is past
    // the list.
    const start = Number(page ?? 0) * Number(size ?? 20);
    const end = start + Number(size ?? 20);
    return {result: found.slice(start, end), hasMore: end < found.length};
  },

  /** The labels of the values that a form starts with. */
  [`POST ${BASE}/form/keys`]: ({body}) => {
    const fields =
      isRecord(body.form) && Array.isArray(body.form.fields) ? body.form.fields.filter(isRecord) : [];
    const filled = isRecord(body.filledForm) ? body.filledForm : {};
    return Object.fromEntries(
      fields
        .filter(({lookupType}) => lookupType)
        .map(({fieldName}) => {
          // A field whose values are not a list counts as unfilled and still gets its entry, an
          // empty object.
          const values = Array.isArray(filled[String(fieldName)])
            ? (filled[String(fieldName)] as unknown[])
            : [];
          const ids = values.filter(isRecord).map(({value}) => value);
          return [
            fieldName,
            Object.fromEntries(courses.filter(({id}) => ids.includes(id)).map(({id, name}) => [id, name])),
          ];
        }),
    );
  },

  /** Checks a form after one of its lookup fields has changed, and gives all of its values back. A course has its room. */
  [`POST ${BASE}/validate`]: ({body}) => {
    requireLookupType(body.lookupType);
    const {filledForm, form} = isRecord(body.extraParams) ? body.extraParams : {};
    if (!isRecord(filledForm) || !isRecord(form) || !Array.isArray(form.fields))
      throw badRequest('The form is missing');
    const types = new Map(
      form.fields.filter(isRecord).map(({fieldName, type}) => [String(fieldName), asText(type)]),
    );
    const values: Record<string, unknown> = Object.fromEntries(
      Object.entries(filledForm).map(([fieldName, items]) => [
        fieldName,
        plainValue(types.get(fieldName) ?? '', Array.isArray(items) ? items.filter(isRecord) : []),
      ]),
    );
    // The course is a list only if the form gives its field a picklist or checkbox group type;
    // otherwise it was joined into a string and counts as no course.
    const course = Array.isArray(values.course) ? asText(values.course[0]) : '';
    // `wheel-in-one-evening` yields `wheel` and so `Studio`. Baskets have no room, and then the
    // room that was sent stays as it is.
    const room = rooms[course.split('-')[0]];
    if (room && types.has('room')) values.room = room;
    // Where nothing is to be changed, the values may be missing.
    return {
      ...(course !== COURSE_WITHOUT_VALUES && {filledForm: values}),
      extraParams: {checkedAt: Date.now()},
    };
  },
};

export const vaultRoutes: Routes<Exchange> = {
  'POST /vault/secure-data': ({world, headers, body}) => {
    if (!headers['x-vault-form']) throw badRequest('The form has not said which one it is');
    world.vault.open(asText(body.data), asText(body.eKey));
    return `secure-${nextId()}`;
  },
};

function requireLookupType(type: unknown): void {
  if (type !== 'COURSES') throw badRequest(`There is no lookup "${type}"`);
}

/** Requests spell a text out letter by letter; the form wants it back in one piece. */
function plainValue(type: string, items: {value?: unknown}[]): unknown {
  // The items `h` and `i` become `hi` in a text field, but stay a list of two in a picklist. A
  // field that the form does not describe has an empty type and is joined.
  const values = items.map(({value}) => value);
  const isList = type.includes('PICKLIST') || type === 'CHECKBOX_GROUP';
  return isList ? values : values.join('');
}
