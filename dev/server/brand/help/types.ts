export interface Article {
  id: string;
  categoryId: string;
  title: string;
  /** "{origin}" stands for the server's own address. */
  html?: string;
  modifiedTime?: number;
  /** Where it can be read outside the messenger: on the brand's help pages when left out, nowhere when null. */
  link?: string | null;
  /** It is kept by somebody else, at `link`. */
  isExternal?: boolean;
}

export interface Category {
  id: string;
  parentId?: string;
  name: string;
  description: string;
  picture?: string;
}
