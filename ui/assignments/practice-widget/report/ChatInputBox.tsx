import { SendHorizontal } from 'lucide-react';
import { type FormEvent, useState } from 'react';

import { AiChatAvatarIcon } from '../pieces/icons.tsx';
import { useMessage } from '../pieces/WidgetContext.tsx';

interface ChatInputBoxProps {
  /** What was written before and not sent. */
  draft?: string;
  onDraftChange?: (text: string) => void;
  onSubmit: (text: string) => void;
}

/** A line to somebody who answers. */
export function ChatInputBox({ draft = '', onDraftChange, onSubmit }: ChatInputBoxProps) {
  const say = useMessage();
  const [text, setText] = useState(draft);
  const change = (next: string) => {
    setText(next);
    onDraftChange?.(next);
  };
  const label = say('feedbackWidget.chat.placeholder');
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (!text.trim()) return;
    onSubmit(text);
    change('');
  };
  return (
    <form className="chatbox-sub-container" onSubmit={submit}>
      <AiChatAvatarIcon width={36} height={36} />
      <input
        type="text"
        className="chat-input"
        placeholder={label}
        aria-label={label}
        value={text}
        onChange={({ target }) => change(target.value)}
      />
      <button type="submit" className="chat-send" aria-label={say('mcqWidget.askAIStudyTool')}>
        <SendHorizontal size={18} aria-hidden="true" />
      </button>
    </form>
  );
}
