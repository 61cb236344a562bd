/*
 * Builds the configuration of the messenger for a made-up shop: limits, menu, event texts, theme,
 * labels and home cards. `applicationConfig` is the way in and puts the record together from
 * `customisation`, `homeCards` and `menuButton`. Nearly everything is fixed data. The `origin`
 * that is handed down only completes the addresses of pictures, pages and the host of the guides,
 * and it has to come without a slash at its end, since the paths begin with one. Nothing is
 * remembered between calls, so two origins can be served side by side.
 */
import type {OtherConfigs} from '../../../src/core/customisation/schema';
import type {ApplicationConfigRecord} from '../../../src/core/types';
import {APP_ID} from './appId';
import {featuredCollection, pinnedArticles} from './articles';
import {contactDetailsForm} from './templates/forms';

/**
 * Stands both in the record and at the head of the broker client ids, so the two cannot drift
 * apart. For user `42` of this application the prefix is `1042_hazel-and-reed_42_`. The underscore
 * at its end matters when ids are compared by their beginning: without it the prefix of user `4`
 * would fit the ids of user `42` too.
 */
const PARTNER_ID = 1042;

/** How the ids of a user's broker clients begin. */
export const clientIdPrefix = (appId: string, userId: string) => `${PARTNER_ID}_${appId}_${userId}_`;

/** All that the brand has set up for its messenger. */
export function applicationConfig(origin: string): ApplicationConfigRecord {
  // The size limit comes to 10,485,760 bytes, and 720 minutes are twelve hours. The mask finds a
  // digit followed by 12 to 18 more, each with at most one space or hyphen before it, so numbers
  // of 13 to 19 digits: `4111 1111 1111 1111` has 16 and matches, a number of 12 digits does not.
  // Its backslashes are doubled because the pattern is kept as text. The names within `%%[…]` are
  // placeholders and have to stay as they are when the wording around them changes.
  return {
    id: APP_ID,
    name: 'Hazel & Reed',
    partnerId: PARTNER_ID,
    accountUserId: 7,
    workQueueId: 3,
    uploadPolicy: 'QLR',
    maximumContentLength: 10 * 1024 * 1024,
    maxAttachmentCount: 5,
    defaultLocale: 'en',
    autoExpireUserSessionTimeInMinutes: 720,
    cardConfigs: [{cards: homeCards(origin)}],
    otherConfigs: customisation(origin),
    mobileConfigs: {fontScalingEnabled: true},
    visibilityConfig: {filter: {filters: []}},
    callConfiguration: {accountId: 'local-calls', audioConfig: {}, videoConfig: {}},
    coBrowsingConfigV2: {agentScreenShareConfig: {enabled: true}},
    gwConfig: {appId: 'care-guides', hostName: origin},
    maskingConfigs: [{id: 'card-number', regex: '\\b\\d(?:[ -]?\\d){12,18}\\b', maskWith: 'X'}],
    speechProfileId: 'wren-english',
    messageFeedbackConfig: {enabled: true, formId: 'why-not-helpful'},
    eventMessagesConfig: {
      AGENT_ASSIGNED: {label: '%%[agentProfile_NEW_AGENT_FIRST_NAME] has joined the conversation'},
      AGENT_UNASSIGNED: {label: '%%[agentProfile_OLD_AGENT_FIRST_NAME] has left the conversation'},
      AGENT_ASSIGNMENT_CHANGED: {
        label:
          '%%[agentProfile_NEW_AGENT_FIRST_NAME] has taken over from %%[agentProfile_OLD_AGENT_FIRST_NAME]',
      },
      WORK_QUEUE_ASSIGNED: {label: 'You are in the queue for the next free colleague'},
    },
    persistentMenuConfig: {
      buttons: [
        menuButton('menu-order', 'Where is my order?'),
        menuButton('menu-returns', 'Return something'),
        menuButton('menu-person', 'Talk to a person'),
      ],
    },
  };
}

/**
 * The `id` is sent as the payload too, and the title serves as the label: `menu-order` is both the
 * id and the payload of `Where is my order?`. Whatever answers a press by its payload therefore
 * depends on the id, so changing an id changes what is sent, while a new title changes only the
 * words.
 */
const menuButton = (id: string, title: string) => ({
  id,
  title,
  label: title,
  type: 'POST_BACK',
  postBackHandlerType: 'TEXT_POST_BACK',
  payload: id,
});

/**
 * Colours are named once under `tokens`, and `colors` and `styles` refer to them by name, so
 * renaming `--leaf` means changing its uses as well. The `dark` group gives the same four names
 * other values: `--leaf` is `#2f6b52` in general and `#6fbf9b` there. A new token whose colour
 * should differ in the dark needs an entry in both places. `--light` holds a gradient and not a
 * plain colour, and so it is used for `gradients` and not for `backgroundColor`.
 */
function customisation(origin: string): OtherConfigs {
  // The plain fields hold the English words, in line with the `defaultLocale`, and
  // `langVsTranslatedFieldValues` repeats by language only the fields that have a translation:
  // `Change language` has German and Arabic, but no French. Actions with `enableConfirmation`
  // carry the words of their question and its two buttons along with them. Some labels are also
  // handles for the screenshots, which look for `Close conversation`, `Video call` and the button
  // `Close` by these very words, so a new wording here has to be repeated there.
  return {
    theme: {
      tokens: {
        '--leaf': '#2f6b52',
        '--shade': '#2b624b',
        '--light': 'linear-gradient(160deg, #27594a 0%, #2f6b52 55%, #6a957f 100%)',
        '--ink': '#0a0a14',
        dark: {
          '--leaf': '#6fbf9b',
          '--shade': '#20473a',
          '--light': 'linear-gradient(160deg, #1b3a30 0%, #234e3e 60%, #35654f 100%)',
          '--ink': '#ffffff',
        },
      },
      colors: {primary: '--leaf', quillmar_blue: '--leaf'},
      styles: {
        header: {backgroundColor: '--shade', gradients: '--light'},
        chatConversation: {
          footer: {chatMessageComposer: {color: '--ink', paddingLeft: 10, paddingRight: 10}},
        },
      },
    },
    allScreens: {
      newConversationButton: {
        label: 'Start a conversation',
        langVsTranslatedFieldValues: {
          de: {label: 'Unterhaltung beginnen'},
          fr: {label: 'Démarrer une conversation'},
          ar: {label: 'ابدأ محادثة'},
        },
      },
      maximumOpenConversations: {
        limit: 20,
        replaceNewConversationButton: true,
        label: 'Continue your conversation',
        langVsTranslatedFieldValues: {
          de: {label: 'Unterhaltung fortsetzen'},
          fr: {label: 'Reprendre la conversation'},
          ar: {label: 'تابع محادثتك'},
        },
      },
      showSenderName: true,
      actions: {
        ANY: [
          {
            type: 'CHANGE_LOCALE',
            label: 'Change language',
            langVsTranslatedFieldValues: {de: {label: 'Sprache ändern'}, ar: {label: 'تغيير اللغة'}},
          },
        ],
      },
    },
    homeScreen: {
      header: {
        logo: `${origin}/pictures/logo-light.png`,
        title: 'Good to see you',
        description: 'Ask us about orders, returns, or which lamp goes with what.',
        langVsTranslatedFieldValues: {
          de: {title: 'Schön, dass Sie da sind', description: 'Fragen Sie uns alles zu Ihrer Bestellung.'},
          fr: {title: 'Ravis de vous voir', description: 'Posez-nous vos questions sur vos commandes.'},
          ar: {title: 'سعداء برؤيتك', description: 'اسألنا عن الطلبات والمرتجعات وكل ما يخص منزلك.'},
        },
      },
      actions: {
        ANY: [
          {
            type: 'CLOSE_ALL',
            label: 'Close all conversations',
            enableConfirmation: true,
            confirmationTitle: 'Close all conversations?',
            confirmationDescription: 'You can still read them afterwards.',
            confirmationButtonLabel: 'Close all',
            confirmationCancelButtonLabel: 'Cancel',
            errorNotificationMessage: 'They could not be closed. Please try again.',
          },
          {
            type: 'DELETE_ALL',
            label: 'Delete all conversations',
            enableConfirmation: true,
            confirmationTitle: 'Delete all conversations?',
            confirmationDescription: 'They will be gone for good.',
            confirmationButtonLabel: 'Delete all',
            confirmationCancelButtonLabel: 'Cancel',
            errorNotificationMessage: 'They could not be deleted. Please try again.',
          },
          {type: 'CLEAR_SESSION', label: 'Leave and clear this device'},
        ],
      },
    },
    conversationScreen: {
      header: {title: 'Hazel & Reed', description: 'We answer within minutes'},
      inputPlaceholderMessage: 'Write a message',
      showAvatar: true,
      showSenderName: true,
      showCaseNumber: true,
      composerActions: [{type: 'LOCATION'}],
      composerMaxCharacters: 2000,
      waitTime: {
        fieldType: 'QUEUE_POSITION',
        min: 1,
        max: 20,
        noWaitMessage: 'You are next. Somebody will be with you in a moment.',
        waitMessage: 'You are number %%[PIQ:w] in the queue, about %%[WAIT_TIME:w] to go.',
        unavailableMessage: 'There is a lot going on. We will write to you as soon as we can.',
      },
      actions: {
        ANY: [
          {
            type: 'CLOSE',
            label: 'Close conversation',
            enableConfirmation: true,
            confirmationTitle: 'Close this conversation?',
            confirmationDescription: 'You can start a new one at any time.',
            confirmationButtonLabel: 'Close',
            confirmationCancelButtonLabel: 'Cancel',
            errorNotificationMessage: 'It could not be closed. Please try again.',
          },
          {
            type: 'DELETE',
            label: 'Delete conversation',
            enableConfirmation: true,
            confirmationTitle: 'Delete this conversation?',
            confirmationDescription: 'It will be gone for good.',
            confirmationButtonLabel: 'Delete',
            confirmationCancelButtonLabel: 'Cancel',
            successNotificationMessage: 'The conversation is deleted',
            errorNotificationMessage: 'It could not be deleted. Please try again.',
          },
          {type: 'SAVE', label: 'Download transcript', errorNotificationMessage: 'The download failed.'},
          {type: 'NEW_CONVERSATION', label: 'New conversation'},
          {type: 'AUDIO_CALL', label: 'Call us'},
          {type: 'VIDEO_CALL', label: 'Video call'},
        ],
      },
      defaultMessages: [
        'Hi, I am Wren, the shop’s assistant. Ask me anything, or write “menu” to see what I can do.',
      ],
      contactDetailsMessage: {
        messagePayload: {text: '', attachment: contactDetailsForm('How can we reach you if we get cut off?')},
      },
    },
    logoutScreen: {
      title: 'You have been signed out',
      description: 'Your conversations are safe. Sign in again to go on with them.',
      buttonLabel: 'Back to the start',
    },
    settings: {hour12: false, analyticsEnabled: true},
    userPreferences: {replySneakPeek: true},
  };
}

/** The cards of the home screen, in their order. */
function homeCards(origin: string) {
  // The place in the list is the place on the screen, and each card has an `id` of its own, also
  // where two share a type, as the two `KNOWLEDGE_BASE` cards do. Only the first of these has
  // pinned content: the featured collection as a `FOLDER`, then one entry for each pinned article,
  // whose `title` becomes the `name`. An article titled `Washing wool` thus appears with that name
  // and its own id. The agents' pictures are built from file names, so `nora.png` becomes the
  // origin followed by `/pictures/nora.png`.
  return [
    {
      id: 'conversation',
      type: 'CONVERSATION',
      title: 'Talk to somebody who knows the shop',
      agents: {
        shouldShow: true,
        images: ['nora.png', 'samir.png', 'wren.png'].map(name => `${origin}/pictures/${name}`),
      },
      langVsTranslatedFieldValues: {
        de: {title: 'Sprechen Sie mit jemandem, der den Laden kennt'},
        fr: {title: 'Parlez à quelqu’un qui connaît la boutique'},
        ar: {title: 'تحدث إلى من يعرف المتجر'},
      },
    },
    {id: 'history', type: 'CONVERSATION_HISTORY'},
    {id: 'delivery-status', type: 'STATUS_CARD', provider: {details: {id: 'delivery'}}},
    {
      id: 'workshop',
      type: 'INFO_CARD',
      title: '<b>Saturday workshop</b>',
      description: 'Learn to glaze your own mug. Six places, tea included.',
      imageUrl: `${origin}/pictures/workshop.png`,
      additional: {layout: 'BANNER', buttons: {columnCount: 2}},
      adaptedButtons: [
        {id: 'workshop-book', type: 'NEW_CONVERSATION', title: 'Book a place', createCase: true},
        {id: 'workshop-call', type: 'DIAL', title: 'Call us', phoneNumber: '+44 20 7946 0018'},
      ],
    },
    {
      id: 'returns',
      type: 'INFO_CARD',
      title: 'Free returns for 30 days',
      description: 'How it works, and what to do with the box.',
      imageUrl: `${origin}/pictures/returns.png`,
      additional: {layout: 'CONTENT_ICON_BANNER', image: {width: 56}},
      adaptedButtons: [
        {id: 'returns-read', type: 'OPEN_URL', title: 'Read more', url: `${origin}/pages/returns`},
      ],
    },
    {
      id: 'knowledge-base',
      type: 'KNOWLEDGE_BASE',
      heading: 'Good to know',
      description: 'Care, delivery and returns, explained.',
      searchPlaceHolder: 'Search articles',
      similarContentEnabled: true,
      pinInfo: {
        assets: [
          {id: featuredCollection.id, name: featuredCollection.name, assetType: 'FOLDER'},
          ...pinnedArticles.map(({id, title}) => ({id, name: title, assetType: 'KNOWLEDGE_BASE_CONTENT'})),
        ],
      },
    },
    {
      id: 'article-search',
      type: 'KNOWLEDGE_BASE',
      heading: 'Look it up',
      description: 'From washing wool to sending back a gift.',
      searchPlaceHolder: 'Search articles',
    },
  ];
}
