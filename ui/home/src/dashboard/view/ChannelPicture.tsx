import Box from '@mui/material/Box';

/** The picture of a study-video channel, as wide as its panel beside others. */
export function ChannelPicture({ address }: { address: string | undefined }) {
  return (
    <Box
      component="img"
      src={address}
      alt=""
      sx={{
        width: '100%',
        maxWidth: '22rem',
        // What stands around it comes first.
        minHeight: 0,
        aspectRatio: '2.1',
        objectFit: 'cover',
        borderRadius: 1,
        marginBlock: 2,
        bgcolor: 'surface.sunken',
      }}
    />
  );
}
