import type {buildCommonStyles} from './defaultLayers/commonStyles';
import type {buildSkinStyles} from './defaultLayers/skinStyles';

type Layer<Build extends (...options: never[]) => (variables: never) => unknown> = ReturnType<
  ReturnType<Build>
>;

/** What a brand can set though no skin does: without it, a view finds a colour that fits the others. */
type BrandStyles = {
  header: {
    color?: string;
    icon: {fill?: string};
    title: {color?: string};
    description: {color?: string};
    button: {hoverStyles: {backgroundColor?: string}};
    lg: {
      color?: string;
      backgroundColor?: string;
      icon?: {fill?: string};
      button: {hoverStyles?: {backgroundColor?: string}};
    };
  };
  card: {backgroundColor?: string};
  chatMessage: {
    primary: {color?: string};
    secondary: {color?: string; borderColor?: string};
    sender: {borderRadius?: number};
    feedback: {fill?: string};
    attachment: {form: {paddingTop?: number}; card: {title: {color?: string}}};
  };
  chatConversation: {dateBubble: {backgroundColor?: string; color?: string}};
  knowledgeBase: {article: {widget: {suggestions?: {borderWidth?: number}}}};
};

/** The styles that views read: each path leads to the layer that sets its default. */
export type ThemeStyles = Layer<typeof buildCommonStyles> & Layer<typeof buildSkinStyles> & BrandStyles;

/** The path of a branch, like "header.title". */
export type ThemePath<Branch = ThemeStyles> = {
  [Name in keyof Branch & string]: Branch[Name] extends object
    ? Name | `${Name}.${ThemePath<Branch[Name]>}`
    : never;
}[keyof Branch & string];
