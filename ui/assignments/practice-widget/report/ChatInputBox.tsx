import { SendHorizontal } from 'lucide-react';
import { type FormEvent, useState } from 'react';

import { AiChatAvatarIcon } from '../pieces/icons.tsx';
import { useMessage } from '../pieces/WidgetContext.tsx';

/** A line to somebody who answers. */
export function ChatInputBox({ onSubmit }: { onSubmit: (text: string) => void }) {
  const say = useMessage();
  const [text, setText] = useState('');
  const label = say('feedbackWidget.chat.placeholder');
  const submit = (event: FormEvent) => {
    event.preventDefault();
    if (!text.trim()) return;
    onSubmit(text);
    setText('');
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
        onChange={({ target }) => setText(target.value)}
      />
      <button type="submit" className="chat-send" aria-label={say('mcqWidget.askAIStudyTool')}>
        <SendHorizontal size={18} aria-hidden="true" />
      </button>
    </form>
  );
}
