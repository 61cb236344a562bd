/*
 * Maps the name of each command to a function that makes its sample payload. They are functions so
 * that a payload is made only when its command is chosen, with a fresh time or sign-in. Undefined
 * means that the field starts empty.
 */
import {signIn} from '../phone/settings';

/** Every command that a host app can send, with a payload to begin from. */
export const commands: Record<string, () => unknown> = {
  // Commands.tsx does not call this one, but takes the settings of the host.
  boot: () => undefined,
  // The names come after the spread, so they win over any that the sign-in brings.
  updateUser: async () => ({...(await signIn('ida')), firstName: 'Ida', lastName: 'Berg'}),
  updateCustomUser: () => ({membership: 'gold'}),
  logout: () => undefined,
  closeMessenger: () => undefined,
  updateLanguage: () => ({locale: 'de'}),
  // The names within `%%[…]` are those of fields beside them in `details`.
  updateWidget: () => ({
    id: 'delivery',
    details: {
      title: 'Deliveries: %%[status]',
      description: 'Since %%[updatedAt]. Your order is not affected.',
      status: 'MINOR_SYSTEM_OUTAGE',
      updatedAt: String(Date.now()),
    },
  }),
  updateThemeMode: () => ({themeMode: 'DARK'}),
  goBack: () => undefined,
  closeConversation: () => undefined,
  deleteConversation: () => undefined,
  clearSession: () => undefined,
  closeAllConversations: () => undefined,
  deleteAllConversations: () => undefined,
  getUnreadMessagesCount: () => undefined,
  updateClientContext: () => ({screen: 'checkout'}),
  updateConversationContext: () => ({context: {orderNumber: 'HR-20418'}}),
  updateUserContext: () => ({basket: ['Alder lamp']}),
  getNoOfOpenConversations: () => undefined,
  getAuthSessionStatus: () => undefined,
  onUpdatePusherToken: () => 'another-push-token',
  handlePushNotification: () => ({
    et: 'LIVE_CHAT_MOBILE_NOTIFICATION',
    data: {
      et: 'LIVE_CHAT_MOBILE_NOTIFICATION',
      type: 'CHAT_MESSAGE',
      title: 'Nora',
      body: 'Your lamp is on its way.',
    },
  }),
};
