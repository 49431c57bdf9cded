/** Adds itself to the streaming framework when it loads. */
declare module 'videojs-vr' {}
