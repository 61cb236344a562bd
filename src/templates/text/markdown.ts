import {marked} from 'marked';

/** Nothing for a text whose marks stand in one another too deep to be followed. */
function readMarkdown(markdown: string) {
  try {
    return marked.lexer(markdown);
  } catch {
    return [];
  }
}

/** The HTML of a Markdown text. A plain sentence, and what cannot be read, stays as it is. */
export function getMarkdownHTML(markdown = ''): string {
  const blocks = readMarkdown(markdown);
  if (blocks.length === 0) return markdown;
  const [block] = blocks;
  const isPlain =
    blocks.length === 1 &&
    block.type === 'paragraph' &&
    Boolean(block.tokens?.every(token => token.type === 'text'));
  return isPlain ? markdown : marked.parser(blocks);
}
