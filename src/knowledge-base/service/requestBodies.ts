/*
 * Builds the request bodies for searching articles and categories from a category, a page number
 * counted from zero and a page size. The default category stands for no restriction, so neither
 * body then names a folder.
 */
import {DEFAULT_CATEGORY} from '../../state/knowledgeBase/knowledgeBaseReducer';

export interface EntitiesRequest {
  categoryId: string;
  pageNumber: number;
  pageSize: number;
}

const SEARCHED_FIELDS = [
  {boost: 4, field: 'KB_TITLE'},
  {boost: 2, field: 'KB_MARK_UP_TEXT'},
  {boost: 1, field: 'KB_TAGS_TEXT'},
];

const inFolder = (field: string, id: string) => ({field, filterType: 'IN', values: [id]});

function foldersFilter(categoryId: string) {
  if (categoryId === DEFAULT_CATEGORY) return [];
  // One match is enough: the article lies in the folder itself or is related to it.
  const filters = [inFolder('KB_FOLDER_ID', categoryId), inFolder('KB_RELATED_FOLDER_IDS', categoryId)];
  return [{filterType: 'OR', filters}];
}

const searchFor = (queryText: string) => ({
  queries: SEARCHED_FIELDS.map(({boost, field}) => ({
    queryType: 'QUERY_STRING',
    details: {fuzziness: 'AUTO'},
    boost,
    field,
    queryText,
  })),
  queryType: 'OR',
});

/** Either the articles that fit a text, the best first, or all of a category, the latest first. */
export const articlesBody = ({
  categoryId,
  pageNumber,
  pageSize,
  query,
}: EntitiesRequest & {query?: string}) => ({
  page: {page: pageNumber, size: pageSize},
  report: 'KB_CONTENT_REPORT',
  reportingEngine: 'KNOWLEDGE_BASE',
  filters: foldersFilter(categoryId),
  ...(query ? {query: searchFor(query)} : {sorts: [{key: 'KB_CREATED_DATE', order: 'DESC'}]}),
});

/**
 * Here the start counts entries, not pages as in articlesBody: page 2 with 15 rows starts at 30.
 * No query is taken, so a search does not narrow the categories.
 */
export const categoriesBody = ({categoryId, pageNumber, pageSize}: EntitiesRequest) => ({
  ...(categoryId !== DEFAULT_CATEGORY && {folderIds: [categoryId]}),
  start: pageNumber * pageSize,
  rows: pageSize,
  scope: 'ONLY_TOP_LEVEL_FOLDERS',
});
