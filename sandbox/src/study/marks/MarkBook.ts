import { State } from '../../state.ts';

interface AssetMarks {
  completed?: boolean;
  answerId?: string;
  userRank?: number;
  /** In milliseconds; the asset is bookmarked since then. */
  bookmarkedAt?: number;
}

interface Ranked {
  id: string;
  params: { metadata: { rank: number } };
}

/** What students do with films and questions, by their id. */
export class MarkBook {
  private readonly state: State<Record<string, Record<string, AssetMarks>>>;

  constructor(dataFolder: string) {
    this.state = new State(dataFolder, 'study-marks', {});
  }

  /** The marks of a channel's assets, whose ids begin with the channel's. */
  list(userId: string, channelId: string): [id: string, marks: AssetMarks][] {
    return Object.entries(this.state.value[userId] ?? {}).filter(([id]) => id.startsWith(`${channelId}-`));
  }

  mark(userId: string, assetId: string, marks: AssetMarks): void {
    this.state.change((all) => {
      const own = (all[userId] ??= {});
      own[assetId] = { ...own[assetId], ...marks };
    });
  }

  /** The asset with the votes of all students. */
  countVotes<Asset extends Ranked>(asset: Asset): Asset {
    const { params } = asset;
    const rank = params.metadata.rank + this.votesFor(asset.id);
    return { ...asset, params: { ...params, metadata: { ...params.metadata, rank } } };
  }

  private votesFor(assetId: string): number {
    return Object.values(this.state.value).reduce((sum, own) => sum + (own[assetId]?.userRank ?? 0), 0);
  }
}
