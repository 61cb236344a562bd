/*
 * Works out which options and values are left in dependent fields once the field that controls
 * them has changed. `narrowControlledFields` copies both maps and walks from the changed field to
 * those it controls, going on from a field only if its own value changed. On the way it joins the
 * options still allowed with the user's own, then keeps, drops or fills in the value. The state
 * passed in is not written to.
 */
import {isSameContent} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';
import {addSelectedOptionIntoOptionList} from '../fields/select/options';
import {FIELD_WITH_CONTROLLING_SUPPORT} from './fieldTypes';
import type {FormField, FormState, Option} from './types';

/**
 * Without `additionalMap` the user's own options are looked for in `optionsMap` alone.
 */
type Choices = Pick<FormState, 'optionsMap' | 'valuesMap'> & Partial<Pick<FormState, 'additionalMap'>>;

/**
 * Null, undefined and an empty text give no values, but 0 and false count: 0 becomes [0].
 */
const asList = (value: unknown): readonly unknown[] =>
  Array.isArray(value) ? value : value == null || value === '' ? [] : [value];

/** From each controlling field to the fields that it narrows. */
export function getControlledFieldNamesByControllingFieldNames(
  fields: readonly FormField[],
): ReadonlyMap<string, readonly string[]> {
  const controlled = new Map<string, string[]>();
  for (const {fieldName, type, controllingField} of fields) {
    // A field left out here is never narrowed, whatever controlling field it names.
    if (!controllingField || !FIELD_WITH_CONTROLLING_SUPPORT.has(type)) continue;
    controlled.set(controllingField, [...(controlled.get(controllingField) ?? []), fieldName]);
  }
  return controlled;
}

/** The options that all chosen values allow. A value that no option names allows all of them. */
function allowedOptions(options: readonly Option[], chosen: readonly unknown[]): Option[] {
  // With A for [1], B for [1, 2], and 1 and 2 chosen, A fails on 2 and B is left. A chosen 9 sets
  // no limit, so alone it leaves both. Once there is a limit, an option without
  // `controllingFieldValues` drops out.
  const isNamed = (value: unknown) => options.some(option => option.controllingFieldValues?.includes(value));
  const limits = chosen.filter(isNamed);
  return options.filter(({controllingFieldValues}) =>
    limits.every(limit => controllingFieldValues?.includes(limit)),
  );
}

/** The user's own options. Where the server knows the others, only a chosen one is known here. */
function writtenOptions({optionsMap, additionalMap}: Choices, fieldName: string): Option[] {
  const chosen = ownValue(additionalMap, fieldName)?.selectedValues;
  const known = addSelectedOptionIntoOptionList(ownValue(optionsMap, fieldName) ?? [], chosen);
  return known.filter(option => option.manuallyCreated);
}

/**
 * With 1 and 2 chosen and only 2 offered this gives [2]; with nothing left it gives undefined, not
 * an empty list.
 */
function keepOffered(value: unknown, options: readonly Option[] | undefined): unknown[] | undefined {
  const kept = asList(value).filter(chosen => options?.some(option => option.value === chosen));
  return kept.length > 0 ? kept : undefined;
}

/** Fits the options and the values of everything that the field controls, directly or through others, to its value. */
export function narrowControlledFields<State extends Choices>(
  state: State,
  fields: readonly FormField[],
  controllingName: string,
): State {
  const controlledNames = getControlledFieldNamesByControllingFieldNames(fields);
  const byName = new Map(fields.map(field => [field.fieldName, field]));
  const visited = new Set<string>();
  const optionsMap = {...state.optionsMap};
  const valuesMap = {...state.valuesMap};

  const narrow = (controlling: string, controlled: string) => {
    // Marked before going deeper, so that fields which control each other in a circle cannot keep
    // the walk going.
    visited.add(controlled);
    const field = byName.get(controlled);
    if (!field) return;
    // Read from the copy, where values changed earlier in this walk already count.
    const chosen = asList(ownValue(valuesMap, controlling));
    const written = writtenOptions(state, controlled);
    // Starts from the field's full list, so that options ruled out by an earlier choice can come
    // back.
    const offered = allowedOptions(field.picklistValues ?? [], chosen);
    const allowed = addSelectedOptionIntoOptionList(offered, written);
    const options = allowed.length > 0 ? allowed : undefined;
    optionsMap[controlled] = options;

    const before = ownValue(valuesMap, controlled);
    // A mandatory field with one option left is filled in at once, even if it was empty; an
    // optional one is left to the user.
    const isOnlyChoice = field.mandatory && allowed.length === 1;
    valuesMap[controlled] = isOnlyChoice ? [allowed[0].value] : keepOffered(before, options);
    if (!isSameContent(before, valuesMap[controlled])) narrowAll(controlled);
  };
  const narrowAll = (controlling: string) => {
    for (const controlled of controlledNames.get(controlling) ?? []) {
      if (!visited.has(controlled)) narrow(controlling, controlled);
    }
  };

  narrowAll(controllingName);
  return {...state, optionsMap, valuesMap};
}
