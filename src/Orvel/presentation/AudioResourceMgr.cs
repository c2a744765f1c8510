/*
 * Shares one instance, created on first use and dropped by the callback given to StaticState.
 */
namespace Orvel;

public partial class AudioResourceMgr : BundleAndResourceMgr
{
    public SoundClip? GetAudio(string sFilePath) => null;

    static AudioResourceMgr? _inst;

    static AudioResourceMgr() => StaticState.Register(() => _inst = null);

    public static AudioResourceMgr Instance => _inst ??= new();
}
