import Box from '@mui/material/Box';
import Divider from '@mui/material/Divider';
import Typography from '@mui/material/Typography';

import { labelText } from '../model/contentTypes.table.ts';
import type { ResourceCard } from '../model/resourceCard.ts';
import type { ResourceData } from '../model/resourceRules.ts';
import { useText } from '../texts/index.ts';
import { ResourceCardItems } from './ResourceCardItems.tsx';
import { ResourceList } from './ResourceListItem.tsx';

interface ResourceDataViewProps {
  data: ResourceData;
  isCardView: boolean;
}

export function ResourceDataView({ data, isCardView }: ResourceDataViewProps) {
  const say = useText();
  if (!Array.isArray(data)) return <CardGroups groups={data} />;
  if (!isCardView) {
    return (
      <nav aria-label={say('levels')}>
        <ResourceList entries={data} />
      </nav>
    );
  }
  return (
    <div className="resource-cards">
      <Box className="resource-card-category" sx={{ py: 2 }}>
        <ResourceCardItems entries={data} />
      </Box>
    </div>
  );
}

function CardGroups({ groups }: { groups: Record<string, ResourceCard[]> }) {
  const say = useText();
  return (
    <div className="resource-cards">
      {Object.entries(groups).map(([label, entries]) => (
        <Box key={label} component="section" className="resource-card-category">
          <Typography
            variant="subtitle2"
            component="h3"
            className="resource-card-category-heading"
            sx={{ px: 2.5, pt: 2, pb: 1 }}
          >
            {say(labelText(label))}
          </Typography>
          <ResourceCardItems entries={entries} />
          <Divider sx={{ mt: 2, opacity: 0.2 }} />
        </Box>
      ))}
    </div>
  );
}
