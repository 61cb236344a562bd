import type {LooseRecord} from '../../core/records';
import {pathSegment, restClient} from '../../core/rest/restClient';
import {dropNulls, isPlainRecord} from '../../core/utils/objects';
import type {
  ArticlePage,
  CategoryPage,
  KnowledgeBaseArticle,
} from '../../state/knowledgeBase/knowledgeBaseReducer';

const BASE_PATH = '/livechat/knowledge-base';
const ARTICLES_ENDPOINT = '/articles-search?v=1';

export interface RelatedArticle extends LooseRecord {
  id?: string;
  content?: {title?: string} & LooseRecord;
}

async function post(path: string, body?: unknown): Promise<unknown> {
  const response = await restClient.post(BASE_PATH + path, body);
  return dropNulls(response.data);
}

/** A server that is not well answers with a web page, say. */
function requireRecord(answer: unknown): LooseRecord {
  if (!isPlainRecord(answer)) throw new Error('The knowledge base has answered with something else');
  return answer;
}

function requireList(answer: unknown): LooseRecord[] {
  if (!Array.isArray(answer))
    throw new Error('The knowledge base has answered with something else than a list');
  return answer.filter(isPlainRecord);
}

/** A page without a list is an empty one. */
async function postForPage<Page>(path: string, body: unknown, listField: string): Promise<Page> {
  const page = requireRecord(await post(path, body));
  return {...page, [listField]: requireList(page[listField] ?? [])} as Page;
}

/** The help articles of the chat server. Each call gives the body of the answer, or rejects. */
export const knowledgeBaseApi = {
  fetchKnowledgeBaseArticles: ({
    payload,
    endpoint = ARTICLES_ENDPOINT,
  }: {
    payload: unknown;
    endpoint?: string;
  }) => postForPage<ArticlePage>(endpoint, payload, 'contentRecommendations'),

  fetchKnowledgeBaseCategories: (body: unknown) =>
    postForPage<CategoryPage>('/categories-search?v=1', body, 'result'),

  fetchKnowledgeBaseArticle: async (articleId: string): Promise<KnowledgeBaseArticle> =>
    requireRecord(await post(`/article/${pathSegment(articleId)}`)),

  submitKnowledgeBaseFeedback: (body: {articleId: string; helpFul: boolean}) =>
    post('/submit/feedback', body),

  fetchRelatedArticles: async (articleId: string): Promise<RelatedArticle[]> =>
    requireList(await post(`/similar-articles/${pathSegment(articleId)}?rows=3&v=1`)),
};
