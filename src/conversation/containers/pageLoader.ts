/** Asks for one page at a time, however often the end of the list is reached meanwhile. */
export function createPageLoader(loadPage: () => Promise<unknown>) {
  let isLoading = false;
  return {
    async loadNextPage(): Promise<void> {
      if (isLoading) return;
      isLoading = true;
      try {
        await loadPage();
      } catch {
        // The worker has logged it; the user can ask for the page again.
      } finally {
        isLoading = false;
      }
    },
  };
}
