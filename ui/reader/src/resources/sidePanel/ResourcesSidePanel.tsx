import Alert from '@mui/material/Alert';
import { toPageAddress } from '@velmora/framework/connection';
import { NetworkUtils } from '@velmora/network';
import { findPageByLabel } from '@velmora/pipeline/assets';
import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';

import { useBookSession } from '../../book/bookSession.ts';
import { BottomNotice } from '../../parts/BottomNotice.tsx';
import { usePanels } from '../../parts/usePanels.ts';
import type { ResourceCard } from '../model/resourceCard.ts';
import { Text, type TextId } from '../texts/index.ts';
import { ResourceLoader } from '../views/ResourceLoader.tsx';
import { ResourceMessageBox } from '../views/ResourceMessageBox.tsx';
import { ResourcesPanel } from '../views/ResourcesPanel.tsx';
import { findBookResources } from './BookResources.ts';
import { findOpeningView, type OpeningView } from './openingView.ts';
import { resourceView } from './resourceView.ts';
import { ResourceViewer } from './ResourceViewer.tsx';

/** The resources of the open book. */
export const ResourcesSidePanel = observer(function ResourcesSidePanel() {
  const { book, view, style } = useBookSession();
  const { bookId, pagePlaylist } = book.details;
  const host = findBookResources(bookId);
  const { resources, list, batch } = host;
  const { open, ...opened } = useOpening();
  useEffect(() => void host.open(), [host]);
  const { isFetched, resourceFlatData } = resources;
  useEffect(() => {
    // The panel has asked the service itself.
    if (isFetched && !host.list) void host.follow();
  }, [isFetched, host]);

  const currentPageId = useMemo(() => {
    // Resources name printed pages, of which a page of the book may hold several.
    const numbers = new Set(resourceFlatData.map(({ pageId }) => pageId).filter(Boolean));
    return [...numbers].filter((number) => {
      const page = findPageByLabel(pagePlaylist, number);
      return page && view.pages.includes(page);
    });
  }, [resourceFlatData, pagePlaylist, view]);

  if (!host.isListed) return <ResourceLoader />;
  if (list?.length === 0 || (isFetched && resourceFlatData.length === 0)) {
    return (
      <ResourceMessageBox>
        <Text id="noResources" />
      </ResourceMessageBox>
    );
  }
  return (
    <>
      <ResourcesPanel
        bookId={bookId}
        resourceData={list}
        resources={resources}
        selectedResources={batch}
        showDownload
        userRole={host.userRole}
        theme={style.theme}
        currentPageId={currentPageId}
        isCardView={resourceView.isCardView}
        onResourceClick={(entry) => open(entry, host.pathOf(entry))}
        downloadCallback={(entries) => void host.download(entries)}
        retryCallback={(entries) => void host.download(entries)}
        removeCallback={(entries) => void host.remove(entries)}
        cancelCallback={() => host.cancel()}
        retryCancelCallback={() => host.cancel()}
      />
      {opened.shown && <ResourceViewer {...opened.shown} isOpen={opened.isOpen} onClose={opened.close} />}
      <BottomNotice open={opened.problem !== undefined} onClose={opened.forgetProblem}>
        <Alert severity="info">{opened.problem && <Text id={opened.problem} />}</Alert>
      </BottomNotice>
    </>
  );
});

/** Opens each kind of resource where it belongs. */
function useOpening() {
  const { book, followLink } = useBookSession();
  const panels = usePanels();
  const [shown, setShown] = useState<{ name: string; view: OpeningView }>();
  const [isOpen, setOpen] = useState(false);
  const [problem, setProblem] = useState<TextId>();

  useEffect(() => {
    if (!isOpen || !shown) return undefined;
    const { href } = new URL(shown.view.address, location.href);
    // What a link in the resource leads to may fail without taking the resource away.
    const hear = ({ data }: MessageEvent<{ failedAddress?: string } | null>) => {
      if (data?.failedAddress !== href) return;
      setOpen(false);
      setProblem('openFailed');
    };
    addEventListener('message', hear);
    return () => removeEventListener('message', hear);
  }, [isOpen, shown]);

  const open = (entry: ResourceCard, path: string | undefined) => {
    const { name, url = '', contentTypeValue } = entry;
    if (contentTypeValue === 'internallink') {
      panels.giveWay();
      followLink(new URL(toPageAddress(book.base + url), location.href).href);
      return;
    }
    const view = findOpeningView(entry, path);
    if (!view) setProblem('openFailed');
    else if (contentTypeValue === 'weblink') followLink(view.address);
    else if (!path && !NetworkUtils.isHostReachable()) {
      setProblem(entry.isDownloadable ? 'notHere' : 'onlyOnline');
    } else {
      setShown({ name, view });
      setOpen(true);
    }
  };
  return {
    open,
    shown,
    isOpen,
    close: () => setOpen(false),
    problem,
    forgetProblem: () => setProblem(undefined),
  };
}
