/** The provider's own id of a meeting. Its signs show whether it has been encoded, and no more than once. */
export const meetingIdOf = (sessionName: string): string => `m/${sessionName}+==`;
