/*
 * Checks how a SoundSource keeps time and what it tells the sound device, using half a second of
 * sound built in memory and no real device. Where time matters, a test steps the engine by hand
 * and compares the position with step times pitch. The commands gather in one list of the null
 * platform, which Told reads and empties, so its result covers just what was sent since the last
 * call.
 */
namespace Vorn.Tests;

public class SoundTests : World
{
    readonly List<SoundCommand> told;

    public SoundTests() => told = ((NullPlatform)Engine.Platform).Sounds;

    /// <summary>Silence of half a second.</summary>
    static byte[] Wave()
    {
        var file = new MemoryStream();
        var w = new BinaryWriter(file);
        w.Write("RIFF"u8);
        // The RIFF size leaves out its own first 8 bytes: 36 bytes of the 44-byte header and 4000
        // of samples.
        w.Write(36 + 4000);
        w.Write("WAVEfmt "u8);
        w.Write(16);
        w.Write((short)1);
        w.Write((short)1);
        // 8000 samples a second of one byte each, so the 4000 bytes below last 0.5 seconds.
        w.Write(8000);
        w.Write(8000);
        w.Write((short)1);
        w.Write((short)8);
        w.Write("data"u8);
        w.Write(4000);
        w.Write(new byte[4000]);
        return file.ToArray();
    }

    static SoundSource Source() => new Node("sound").Add<SoundSource>();

    string Told()
    {
        string all = string.Join(' ', told.Select(o => $"{o.Action}:{o.Value:0.##}"));
        told.Clear();
        return all;
    }

    [Fact]
    public void A_sound_ends_on_time_even_without_a_device()
    {
        var source = Source();
        source.Clip = SoundClip.Read(Wave(), "silence");
        Assert.Equal(0.5f, source.Clip.Length);
        source.Pitch = 2;
        source.Play();
        Assert.Equal("Volume:1 Pitch:2 Loop:0 Play:0", Told());
        Engine.Step(0.1f);
        Engine.Step(0.1f);
        // At pitch 2 two steps of 0.1 move the position by 0.4. The third would reach 0.6, past
        // the end at 0.5, so the source halts and returns to 0.
        Assert.Equal((true, 0.4f), (source.IsPlaying, source.Position));
        Engine.Step(0.1f);
        Assert.Equal((false, 0f, "Halt:0"), (source.IsPlaying, source.Position, Told()));
    }

    [Fact]
    public void A_looping_sound_goes_on_from_its_start()
    {
        var source = Source();
        source.Clip = SoundClip.Read(Wave(), "silence");
        source.Pitch = 2;
        source.Loop = true;
        source.Position = 0.25f;
        source.Play();
        Engine.Step(0.2f);
        Assert.True(source.IsPlaying);
        // 0.25 + 0.2 * 2 = 0.65, which wraps round the length of 0.5 to 0.15.
        Assert.Equal(0.15f, source.Position, 0.0001f);
    }

    [Fact]
    public void A_sound_source_sends_the_device_only_changes_while_it_plays()
    {
        var source = Source();
        source.Clip = SoundClip.Read(Wave(), "silence");
        source.Volume = 0.5f;
        // A volume set before Play is only kept; Play sends it along with the pitch and the loop
        // flag.
        Assert.Equal("", Told());
        source.Play();
        Told();
        source.Volume = 0.5f;
        source.Volume = 0.25f;
        source.Position = 0.3f;
        Assert.Equal("Volume:0.25 Seek:0.3", Told());
    }

    [Fact]
    public void An_inactive_sound_source_is_silent_until_it_is_active_again()
    {
        var source = Source();
        source.Clip = SoundClip.Read(Wave(), "silence");
        source.Play();
        Told();
        source.Active = false;
        Assert.Equal((false, "Halt:0"), (source.IsPlaying, Told()));
        source.Play();
        // Play on an inactive source neither starts it nor sends a command.
        Assert.Equal((false, ""), (source.IsPlaying, Told()));

        source.AutoPlay = true;
        source.Active = true;
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void A_sound_that_is_played_again_has_a_new_voice_and_ends_without_its_clip()
    {
        var source = Source();
        source.Clip = SoundClip.Read(Wave(), "silence");
        source.Play();
        // The list was not emptied, so its first command belongs to the first Play and its last to
        // the second.
        int voice = told[0].Voice;
        source.Play(); // from the start, with a new voice
        Assert.NotEqual(voice, told[^1].Voice);
        source.Clip = null;
        Assert.False(source.IsPlaying);
    }
}
