import {type ComponentType, createContext, type ReactNode, useContext, useEffect, useRef} from 'react';
import type {LooseRecord} from '../../core/records';

const KeptRecords = createContext<Map<string, LooseRecord> | undefined>(undefined);

/** Keeps the records of the views inside while those come and go. */
export function TransientStateProvider({children}: {children?: ReactNode}) {
  const records = useRef(new Map<string, LooseRecord>());
  return <KeptRecords value={records.current}>{children}</KeptRecords>;
}

interface TransientStateProps {
  setTransientState?: (kept: LooseRecord) => void;
}

/**
 * Keeps a record made from the view's properties when the view goes, and hands it back through `setTransientState`
 * when the view comes again within the same provider. Without a provider nothing is kept.
 */
export function withTransientState<Props extends object>(
  toRecord: (props: Props) => LooseRecord,
  key: string,
) {
  return (View: ComponentType<Props>): ComponentType<Props & TransientStateProps> => {
    function WithTransientState(props: Props & TransientStateProps) {
      const records = useContext(KeptRecords);
      const latest = useRef(props);
      latest.current = props;
      useEffect(() => {
        const kept = records?.get(key);
        if (kept) latest.current.setTransientState?.(kept);
        return () => {
          records?.set(key, toRecord(latest.current));
        };
      }, [records]);
      return <View {...props} />;
    }
    WithTransientState.displayName = `withTransientState(${View.displayName ?? View.name})`;
    return WithTransientState;
  };
}
