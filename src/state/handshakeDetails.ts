/*
 * Reads single fields from the server's handshake answer, and gives undefined from each reader as
 * long as there is no answer.
 */
import type {HandshakeDetailsRecord} from '../core/records';

type Details = HandshakeDetailsRecord | undefined;

/** The readers of the server's answer to the handshake. */
export const HandshakeDetails = {
  getChatSessionToken: (details: Details) => details?.chatSessionToken,
  getChatUser: (details: Details) => details?.chatUser,
  getBotUsers: (details: Details) => details?.botUsers,
  getInboxServerUrl: (details: Details) => details?.inboxServerUrl,
  getUserInbox: (details: Details) => details?.userInbox,
  getFanPublishTopic: (details: Details) => details?.fanPublishTopic,
  getAnonymousId: (details: Details) => details?.anonymousId,
  getAnonymousInbox: (details: Details) => details?.anonymousInbox,
  // The field is named without "inbox", so a search for the reader's name does not find it in the
  // record.
  getLiveStreamInboxServerUrl: (details: Details) => details?.liveStreamServerUrl,
  getLiveStreamInbox: (details: Details) => details?.liveStreamInbox,
  getLiveStreamEvent: (details: Details) => details?.liveStreamEvent,
  getProactiveInboxServerUrl: (details: Details) => details?.proactivePromptInboxServerUrl,
  getProactiveUserInbox: (details: Details) => details?.proactiveUserInbox,
  getAgentAvailabilityDetails: (details: Details) => details?.agentAvailabilityDetails,
  // Undefined can mean that the answer, its availability details or the count is absent. A count
  // of 0 comes through as 0, so compare with undefined to tell "none available" from "not known".
  getNoOfAgentsAvailable: (details: Details) => details?.agentAvailabilityDetails?.noOfAgentsAvailable,
  getNumberOfPendingCases: (details: Details) => details?.agentAvailabilityDetails?.numberOfPendingCases,
  getTimeToAvailability: (details: Details) => details?.timeToAvailability,
  // Lies inside the filter statistics and not at the top level, and is undefined when those are
  // absent.
  getNumberOfOpenConversations: (details: Details) => details?.filterStats?.noOfOpenConversations,
  getUserPreferences: (details: Details) => details?.userPreferences,
  getCobrowsingDetails: (details: Details) => details?.coBrowsingDetails,
  getUserIPDetails: (details: Details) => details?.userIPDetails,
};
