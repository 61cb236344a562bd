/*
 * Talks to the knowledge base endpoints and brings their answers into the shapes that the store
 * and the views expect. A body passes through post, is checked to be a record or a list, and then
 * has its entries read one by one, with ids and titles turned into texts. A body of the wrong kind
 * rejects, while single entries that cannot be used are dropped. Feedback is the exception: its
 * answer is handed on unread.
 */
import type {LooseRecord} from '../../core/records';
import {pathSegment, restClient} from '../../core/rest/restClient';
import {isPlainRecord, toPlainRecord} from '../../core/utils/objects';
import type {
  ArticlePage,
  CategoryPage,
  KnowledgeBaseArticle,
  KnowledgeBaseCategory,
} from '../../state/knowledgeBase/knowledgeBaseReducer';
import {toText} from '../../templates/card/cardFields';

const BASE_PATH = '/livechat/knowledge-base';
const ARTICLES_ENDPOINT = '/articles-search?v=1';

export interface RelatedArticle extends LooseRecord {
  id?: string;
  content?: {title?: string} & LooseRecord;
}

async function post(path: string, body?: unknown): Promise<unknown> {
  const response = await restClient.post(BASE_PATH + path, body);
  return response.data;
}

/** A record with these fields as texts, whatever they came as. */
const withTexts = (record: LooseRecord, ...fields: string[]): LooseRecord => ({
  ...record,
  ...Object.fromEntries(fields.map(field => [field, toText(record[field])])),
});

/**
 * Fields not named here stay as they came.
 */
const readCategory = (category: LooseRecord): KnowledgeBaseCategory =>
  withTexts(category, 'id', 'name', 'description', 'thumbnail');

const readRelated = (article: LooseRecord): RelatedArticle => ({
  ...withTexts(article, 'id'),
  content: withTexts(toPlainRecord(article.content), 'title'),
});

function readArticle({knowledgeBaseContent, ...others}: LooseRecord): KnowledgeBaseArticle {
  // modifiedTime is taken out first, so that a value that is neither number nor text leaves no
  // trace in the result.
  const {modifiedTime, mappingDetails, ...article} = toPlainRecord(knowledgeBaseContent);
  const isTime = typeof modifiedTime === 'number' || typeof modifiedTime === 'string';
  // Only the first mapping is kept, and it is written back as a list of one.
  const [mapping] = Array.isArray(mappingDetails) ? mappingDetails : [];
  return {
    ...others,
    knowledgeBaseContent: {
      ...withTexts(article, 'id', 'externalPermalink'),
      content: withTexts(toPlainRecord(article.content), 'title', 'markUpText'),
      ...(isTime && {modifiedTime}),
      mappingDetails: [withTexts(toPlainRecord(mapping), 'communityPermalink')],
    },
  };
}

/** A server that is not well answers with a web page, say. What has no id cannot be opened. */
function readList<Item>(
  answer: unknown,
  read: (item: LooseRecord) => Item,
  idOf: (item: Item) => unknown,
): Item[] {
  // Throwing, rather than giving an empty list, lets the paginated query show a failure instead of
  // storing a page without items.
  if (!Array.isArray(answer))
    throw new Error('The knowledge base has answered with something else than a list');
  // The order matters: read takes records only, and idOf looks at the shape that read has made.
  return answer.filter(isPlainRecord).map(read).filter(idOf);
}

const idOfArticle = (article: KnowledgeBaseArticle) => article.knowledgeBaseContent?.id;

/** The help articles of the chat server. Each call gives the body of the answer, or rejects. */
export const knowledgeBaseApi = {
  async fetchKnowledgeBaseArticles({
    payload,
    endpoint = ARTICLES_ENDPOINT,
  }: {
    payload: unknown;
    endpoint?: string;
  }): Promise<ArticlePage> {
    const page = requireRecord(await post(endpoint, payload));
    // A list that is missing or null counts as empty, but anything else that is no list rejects.
    return {
      ...page,
      contentRecommendations: readList(page.contentRecommendations ?? [], readArticle, idOfArticle),
    };
  },

  async fetchKnowledgeBaseCategories(body: unknown): Promise<CategoryPage> {
    const page = requireRecord(await post('/categories-search?v=1', body));
    return {...page, result: readList(page.result ?? [], readCategory, ({id}) => id)};
  },

  async fetchKnowledgeBaseArticle(articleId: string): Promise<KnowledgeBaseArticle> {
    const article = requireRecord(await post(`/article/${pathSegment(articleId)}`));
    // Called only for its throw: an answer without a content record rejects before readArticle
    // takes it apart.
    requireRecord(article.knowledgeBaseContent);
    return readArticle(article);
  },

  submitKnowledgeBaseFeedback: (body: {articleId: string; helpFul: boolean}) =>
    post('/submit/feedback', body),

  fetchRelatedArticles: async (articleId: string): Promise<RelatedArticle[]> =>
    readList(await post(`/similar-articles/${pathSegment(articleId)}?rows=3&v=1`), readRelated, ({id}) => id),
};

/**
 * Gives back the same object, now typed as a record. Its callers are async, so the throw reaches
 * theirs as a rejection.
 */
function requireRecord(answer: unknown): LooseRecord {
  if (!isPlainRecord(answer)) throw new Error('The knowledge base has answered with something else');
  return answer;
}
