interface RecordInput {
  assignment_id?: string | null;
  question_id?: string | null;
  channel_id?: string;
  location_in_app?: string;
  topic?: string;
}

interface SelectVideoInput extends RecordInput {
  event_label?: string;
  asset?: { id: string; type: string; params?: { title?: string } };
  topics?: { topicId?: string; topicTitle?: string; topicUrl?: string };
}

interface ChatGptInput extends RecordInput {
  initiate_point?: string;
}

/** A film was chosen. */
export function buildSelectVideoEvent(input: SelectVideoInput) {
  const { asset, topics, topic } = input;
  return {
    296: {
      event: 'vantrelsevent',
      event_category: 'Vantrels',
      event_action: 'Select Video',
      assignment_id: input.assignment_id,
      question_id: input.question_id,
      channel_type: input.channel_id,
      event_label: input.event_label,
      ...describeAsset(asset, 'vantrels'),
      location_in_app: input.location_in_app || 'eReaderContent_mcq',
      ...(topics && {
        topic_id: topics.topicId,
        topic_title: topics.topicTitle,
        topic_url: topics.topicUrl,
      }),
      ...(topic && { topic }),
    },
  };
}

/** The tutor was asked. */
export function buildChatGptEvent(input: ChatGptInput) {
  const { channel_id: channel, initiate_point: start, topic } = input;
  return {
    531: {
      event: 'gptevent',
      event_category: 'GPT',
      event_action: 'Click Chat GPT',
      event_label: 'Clicked',
      assignment_id: input.assignment_id,
      question_id: input.question_id,
      location_in_app: input.location_in_app || 'eReaderContent_perfReport',
      ...(channel && { channel_type: channel }),
      ...(start && { initiate_point: start }),
      ...(topic && { topic }),
    },
  };
}

function describeAsset(asset: SelectVideoInput['asset'], source: string) {
  return {
    asset_id: asset?.id ?? null,
    asset_source: source,
    asset_title: asset?.params?.title ?? null,
    asset_type: 'video',
  };
}
