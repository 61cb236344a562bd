/*
 * Gives a callback that opens an entity in the scene for its kind. The entityType of the message
 * decides between workflow and article, not the type of the entity itself. An article press is
 * also reported to analytics, a workflow press is not.
 */
import {useCallback} from 'react';
import {ACTION} from '../../core/analytics/actions';
import type {ConversationId} from '../../core/records';
import {isModernSkin} from '../../core/skins';
import {PAGE_TYPES} from '../../home/cards/pageTypes';
import {useAnalyticsEventContext} from '../../shell/contexts/analytics';
import {useSkin} from '../../shell/contexts/skin';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import type {EntitiesAttachment, Entity} from './entityTypes';
import {findGwIdInAttachment} from './guidedWorkflow';

interface EntitiesMessage {
  attachment: EntitiesAttachment;
  conversationId?: ConversationId;
}

export type EntityClick = (entity: Pick<Entity, 'id' | 'title' | 'gwId'>) => void;

/** Opens an article or a guided workflow of an entities message, or of the whole list behind it. */
export function useEntityClick({attachment, conversationId}: EntitiesMessage): EntityClick {
  const navigation = useNavigation();
  const isModern = isModernSkin(useSkin());
  const {trackEvent} = useAnalyticsEventContext();
  return useCallback(
    ({id, title, gwId: ownGwId}) => {
      // Attachments of another type are left alone, whatever entityType they carry.
      if (attachment.type !== 'QUILLMAR_ENTITIES') return;
      if (attachment.entityType === 'GUIDED_WORKFLOW_CONTENT') {
        // The entity's own id comes first. The lookup covers just the results held in the message,
        // so an entity from elsewhere has to bring its gwId along.
        const gwId = ownGwId ?? findGwIdInAttachment({entityId: id, attachment});
        // Without a workflow id, or in a skin that is not modern, the press does nothing.
        if (gwId && isModern) navigation?.navigate(SCENE_NAMES.GuidedWorkflowPage, {gwId, conversationId});
      }
      // An article without an id is neither opened nor tracked.
      if (attachment.entityType === 'KNOWLEDGE_BASE_CONTENT' && id) {
        navigation?.navigate(SCENE_NAMES.KBArticle, {id, conversationId});
        trackEvent?.({
          action: ACTION.KB_ARTICLE_CLICKED,
          sourceSubType: 'KNOWLEDGE_BASE',
          label: title,
          additional: {details: {contentId: id, referralUrl: PAGE_TYPES.CONVERSATION}},
        });
      }
    },
    [attachment, conversationId, navigation, isModern, trackEvent],
  );
}
