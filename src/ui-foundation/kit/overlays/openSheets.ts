interface OpenSheet {
  close(): void;
  /** What the phone's back button does. */
  requestClose(): void;
  /** The user is in the middle of something there, which would be lost. */
  holdsInput: boolean;
}

const openSheets = new Set<OpenSheet>();

export function registerOpenSheet(sheet: OpenSheet): () => void {
  openSheets.add(sheet);
  return () => {
    openSheets.delete(sheet);
  };
}

/** Takes a step back in the sheet on top. False when none is open. */
export function goBackInSheet(): boolean {
  const top = [...openSheets].at(-1);
  top?.requestClose();
  return top !== undefined;
}

/** Makes way for what must be seen now. What the user is filling in stays. */
export function closeMenus(): void {
  for (const sheet of openSheets) if (!sheet.holdsInput) sheet.close();
}

/** Makes way for another screen. */
export function closeSheets(): void {
  for (const sheet of openSheets) sheet.close();
}
