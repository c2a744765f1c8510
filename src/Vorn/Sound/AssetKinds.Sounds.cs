/*
 * Registers, by file extension, the readers that make clips from a file's bytes; the sound ones
 * may run on any thread.
 */
namespace Vorn;

static partial class AssetKinds
{
    static partial void AddSounds()
    {
        Add(".ogg", file => SoundClip.Read(file.Bytes, file.Name), anyThread: true);
        Add(".wav", file => SoundClip.Read(file.Bytes, file.Name), anyThread: true);
    }

    static partial void AddVideos() => Add(".avi", file => VideoClip.Read(file.Bytes, file.Name));
}
