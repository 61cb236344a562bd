import {useEffect, useState} from 'react';
import type {View} from 'react-native';
import {keyboard} from '../platform/input/keyboard';
import {useLatest} from '../ui-foundation/contexts/hooks';
import {getFieldFrame, getWayIntoView, measurePlace} from './fieldInView';

/** What holds the field has come to rest when it has not moved for so long. */
const RESTS_AFTER = 150;

interface Surroundings {
  /** What scrolls the field, as far as it can be seen. */
  getArea(): View | null | undefined;
  /** Moves the field down by so much, or up by less than nothing. */
  moveDown(way: number): void;
  /** The field in use. */
  getField?(): View | undefined;
}

const getFocusedField = () => keyboard.focusedField() as View | undefined;

/** The keyboard takes room from what holds a form, sideways nearly all: what is being filled in stays in view. */
export function useFieldInView(surroundings: Surroundings) {
  const latest = useLatest(surroundings);
  const [fieldInView] = useState(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let wanted: View | undefined;
    const getField = () => wanted ?? (latest.current.getField ?? getFocusedField)();

    async function show(): Promise<void> {
      const field = getField();
      stop();
      const area = latest.current.getArea();
      if (!field || !area) return;
      const frame = getFieldFrame(field);
      const way = getWayIntoView(
        await measurePlace(field),
        await measurePlace(frame),
        await measurePlace(area),
      );
      if (way !== 0) latest.current.moveDown(way);
    }
    function stop(): void {
      clearTimeout(timer);
      timer = undefined;
      wanted = undefined;
    }
    function keep(field = wanted): void {
      stop();
      wanted = field;
      if (getField()) timer = setTimeout(show, RESTS_AFTER);
    }
    return {
      /** Brings a field into view, the one in use when none is named, as soon as everything has come to rest. */
      keep,
      /** It still moves. */
      awaitRest: () => timer && keep(),
      stop,
    };
  });
  useEffect(() => fieldInView.stop, [fieldInView]);
  return fieldInView;
}
