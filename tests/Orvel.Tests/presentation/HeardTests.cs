/*
 * Sets up a sound player, its listener and the sound settings for derived tests, and makes the WAV
 * data they play. A test supplies a file with Write or a file and event together with Sound, and
 * describes other events with Define. It then calls Step and reads Playing to see which sources
 * are sounding. The settings are static, so Dispose turns sound off again after each test.
 */
namespace Orvel.Tests;

/// <summary>A player of sounds with its listener at the origin, and silent files that the game can find.</summary>
public abstract class HeardTests : CleanState
{
    protected readonly GameAudioPlayer player;
    protected readonly GameAudioMgr events;

    protected HeardTests()
    {
        events = GameAudioMgr.Instance;
        var node = new Node("PubAudioPlayer");
        new Node("Listener", node).Add<SoundListener>();
        player = node.Add<GameAudioPlayer>();
        ClientSettings.bSoundEffOn = true;
        ClientSettings.bMusicOn = true;
        ClientSettings.fSoundFXVolume = 1;
        ClientSettings.fSoundFXChannelTotalVolumeLimit = 100;
    }

    /// <summary>Adds a silent file to those that came with the program.</summary>
    protected static void Write(string path, float seconds = 1) =>
        Files.Write(Path.Combine(Files.Content, path + ".wav"), Wave(seconds));

    /// <summary>
    /// The proc text goes in unquoted and must be JSON itself, while id and prefix are placed
    /// between quotes.
    /// </summary>
    protected void Define(string proc, string id = "hit", string prefix = "") =>
        events.LoadConfig(
            new TextAsset(
                "fight",
                System.Text.Encoding.UTF8.GetBytes(
                    $$"""{"prefix":"{{prefix}}","evlist":[{"id":"{{id}}","proc":{{proc}}}]}"""
                )
            )
        );

    /// <summary>An event with a silent file, both of that name.</summary>
    internal static void Sound(string name)
    {
        // The zip entry, the "res" of the event and its id share one name, so the event can be
        // triggered and its file found by that name alone.
        LocalFileUtils.CacheFileLocal($"/audio/{name}.bytes", Zip((name + ".wav", Wave(1))));
        string events = $$"""{"prefix":"","evlist":[{"id":"{{name}}","proc":{"res":"{{name}}","md":0} }]}""";
        GameAudioMgr.Instance.LoadConfig(new TextAsset(name, System.Text.Encoding.UTF8.GetBytes(events)));
    }

    protected IEnumerable<GameAudioPlayer.AudioSrcAndParams> Playing =>
        player.arAudioSrcPub.Where(source => source.aud!.IsPlaying);

    /// <summary>As the client does it: the engine's frame, then the events.</summary>
    protected void Step(float delta)
    {
        engine.Step(delta);
        events.DoUpdate(delta);
    }

    /// <summary>8-bit silence.</summary>
    protected internal static byte[] Wave(float seconds)
    {
        // One channel with one byte per sample makes the byte rate equal to the sample rate and
        // the block size 1. Half a second gives 4000 bytes of data.
        const int Rate = 8000;
        int length = (int)(Rate * seconds);
        var file = new MemoryStream();
        var w = new BinaryWriter(file);
        w.Write("RIFF"u8);
        // The RIFF size counts what follows this field: 36 bytes of remaining header and then the
        // samples.
        w.Write(36 + length);
        w.Write("WAVEfmt "u8);
        w.Write(16);
        w.Write((short)1);
        w.Write((short)1);
        w.Write(Rate);
        w.Write(Rate);
        w.Write((short)1);
        w.Write((short)8);
        w.Write("data"u8);
        w.Write(length);
        w.Write(new byte[length]);
        return file.ToArray();
    }

    public override void Dispose()
    {
        // These values are shared by the whole process and would otherwise carry over into tests
        // that expect no sound.
        ClientSettings.bSoundEffOn = false;
        ClientSettings.bMusicOn = false;
        ClientSettings.fSoundFXVolume = 0;
        ClientSettings.fSoundFXChannelTotalVolumeLimit = 1;
        base.Dispose();
    }
}
