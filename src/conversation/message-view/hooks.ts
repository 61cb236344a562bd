import {useEffect, useRef, useState} from 'react';

/** Whether the screen has had a chance to appear. What is costly to draw can wait until then. */
export function useIsAfterFirstFrame(): boolean {
  const [isAfter, setAfter] = useState(false);
  useEffect(() => {
    const frame = requestAnimationFrame(() => setAfter(true));
    return () => cancelAnimationFrame(frame);
  }, []);
  return isAfter;
}

/** The same record for as long as none of its fields changes. */
export function useStableRecord<Fields extends object>(fields: Fields): Fields {
  const known = useRef(fields);
  const isNew = Object.entries(fields).some(
    ([name, value]) => !Object.is(known.current[name as keyof Fields], value),
  );
  if (isNew) known.current = fields;
  return known.current;
}
