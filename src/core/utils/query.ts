/** Each field becomes one pair; records and lists travel as their JSON text. */
export const constructQueryString = (params: unknown): string =>
  Object.entries(params ?? {})
    .map(([key, value]) => {
      const text = typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value);
      return `${encodeURIComponent(key)}=${encodeURIComponent(text)}`;
    })
    .join('&');
