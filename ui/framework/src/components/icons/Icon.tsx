import { styled } from '@mui/material/styles';
import {
  Check,
  CircleHelp,
  File,
  FileArchive,
  FileText,
  Film,
  Globe,
  Image,
  Images,
  Info,
  Link,
  ListFilter,
  type LucideIcon,
  Music,
  Puzzle,
  Search,
  TriangleAlert,
} from 'lucide-react';

/** The names by which records and screens ask for an icon. */
const DRAWINGS = {
  Right: Check,
  Warning: TriangleAlert,
  Information: Info,
  FilterOptions: ListFilter,
  Search,
  Activity: Puzzle,
  Archive: FileArchive,
  Audio: Music,
  Document: FileText,
  File,
  Image,
  Images,
  InternalLink: Link,
  Quiz: CircleHelp,
  Video: Film,
  WebLink: Globe,
} satisfies Record<string, LucideIcon>;

export type IconName = keyof typeof DRAWINGS;

const SIZES = { small: '1.25rem', medium: '1.5rem', large: '2.25rem' };

const COLORS = {
  inherit: 'inherit',
  error: 'var(--velmora-palette-error-main)',
  action: 'var(--velmora-palette-text-secondary)',
  disabled: 'var(--velmora-palette-text-disabled)',
};

interface IconProps {
  name: IconName;
  size?: keyof typeof SIZES;
  color?: keyof typeof COLORS;
}

/** A drawing beside a text that says the same: screen readers pass it over. */
export function Icon({ name, size = 'medium', color = 'inherit' }: IconProps) {
  const Drawing = DRAWINGS[name];
  return (
    <Holder aria-hidden style={{ color: COLORS[color] }}>
      <Drawing size={SIZES[size]} />
    </Holder>
  );
}

const Holder = styled('span')({ display: 'inline-flex', flex: 'none' });
