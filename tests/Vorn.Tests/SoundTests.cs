/*
 * Checks the clocks of SoundSource and VideoPlayer on the null platform, with a sound and films
 * built in memory. Wave and Film make the files, the tests step the engine by hand, and state is
 * compared with what the platform recorded. Told empties the record of sound orders as it reads
 * it, so the order of its calls decides which orders a check sees. Pictures need real time to be
 * decoded, so the film test also waits between steps.
 */
using System.IO.Compression;
using StbImageWriteSharp;

namespace Vorn.Tests;

public class SoundTests : World
{
    readonly List<SoundOrder> told;

    /// <summary>
    /// Tests rely on this being the live list: orders sent later must show up in it.
    /// </summary>
    public SoundTests() => told = ((NullPlatform)Engine.Platform).Sounds;

    /// <summary>Silence of half a second.</summary>
    static byte[] Wave()
    {
        var file = new MemoryStream();
        var w = new BinaryWriter(file);
        w.Write("RIFF"u8);
        // 36 header bytes after this field, then the 4000 samples.
        w.Write(36 + 4000);
        w.Write("WAVEfmt "u8);
        w.Write(16);
        w.Write((short)1);
        w.Write((short)1);
        // One channel of 8000 one-byte samples a second makes 4000 bytes last 0.5 seconds.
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
        // At most two decimals, so 0.25 stays and 1 has no point: "Volume:0.25 Seek:0.3".
        var all = string.Join(' ', told.Select(o => $"{o.Action}:{o.Value:0.##}"));
        told.Clear();
        return all;
    }

    [Fact]
    public void A_clip_ends_by_its_own_clock_without_a_device()
    {
        var source = Source();
        source.Clip = SoundClip.Read(Wave(), "silence");
        Assert.Equal(0.5f, source.Clip.Length);
        source.Pitch = 2;
        source.Play();
        Assert.Equal("Volume:1 Pitch:2 Loop:0 Play:0", Told());
        Engine.Step(0.1f);
        Engine.Step(0.1f);
        Assert.Equal((true, 0.4f), (source.IsPlaying, source.Position));
        // The position is 0.4 and this step adds 0.1 * 2, which passes the end at 0.5.
        Engine.Step(0.1f);
        Assert.Equal((false, 0f, "Halt:0"), (source.IsPlaying, source.Position, Told()));

        source.Loop = true;
        source.Position = 0.25f;
        source.Play();
        Engine.Step(0.2f);
        Assert.True(source.IsPlaying);
        // 0.25 + 0.2 * 2 = 0.65 runs past 0.5 and goes on at 0.15.
        Assert.Equal(0.15f, source.Position, 0.0001f);
    }

    [Fact]
    public void The_device_hears_of_changes_only()
    {
        var source = Source();
        source.Clip = SoundClip.Read(Wave(), "silence");
        source.Volume = 0.5f;
        Assert.Equal("", Told());
        source.Play();
        Told();
        // Equal to the volume already set, so nothing is sent for it.
        source.Volume = 0.5f;
        source.Volume = 0.25f;
        source.Position = 0.3f;
        Assert.Equal("Volume:0.25 Seek:0.3", Told());
        source.Active = false;
        Assert.Equal((false, "Halt:0"), (source.IsPlaying, Told()));
        source.Play();
        Assert.Equal((false, ""), (source.IsPlaying, Told()));

        source.AutoPlay = true;
        source.Active = true;
        Assert.True(source.IsPlaying);
        // Told emptied the list before the source became active, so the first order here is from
        // the automatic start.
        var voice = told[0].Voice;
        source.Play(); // from the start, with a new voice
        Assert.NotEqual(voice, told[^1].Voice);
        source.Clip = null;
        Assert.False(source.IsPlaying);
    }

    /// <summary>
    /// A zip of equal black JPEG pictures of 16 x 8, numbered from 000, and a rate.txt that holds
    /// the given text, which need not be a number.
    /// </summary>
    static byte[] Film(int pictures, string rate)
    {
        var picture = new MemoryStream();
        new ImageWriter().WriteJpg(new byte[16 * 8 * 3], 16, 8, ColorComponents.RedGreenBlue, picture, 80);
        var file = new MemoryStream();
        // The archive writes its directory when it is disposed, so the bytes may be taken only
        // after this block. The stream itself is left open.
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, true))
        {
            for (var i = 0; i < pictures; i++)
            {
                using var into = zip.CreateEntry($"{i:000}.jpg").Open();
                into.Write(picture.ToArray());
            }
            using var text = new StreamWriter(zip.CreateEntry("rate.txt").Open());
            text.Write(rate);
        }
        return file.ToArray();
    }

    [Fact]
    public void A_film_runs_by_its_clock_and_a_damaged_one_ends_at_once()
    {
        var player = new Node("film").Add<VideoPlayer>();
        player.Target = new RenderTexture(16, 8, 0, false);
        player.Clip = VideoClip.Read(Film(5, "10"), "film");
        // 5 pictures at 10 a second.
        Assert.Equal(0.5f, player.Clip.Length);
        player.Prepare();
        // Each round steps the engine and gives other threads a millisecond. The limit of 1000
        // turns a film that never gets ready into a failed assertion instead of an endless loop.
        for (var i = 0; i < 1000 && !player.IsPrepared; i++)
        {
            Engine.Step(0.01f);
            Thread.Sleep(1);
        }
        Assert.Equal((true, false), (player.IsPrepared, player.IsPlaying));
        // Preparing alone already copies one picture to the target, before Play is called.
        var (first, target, _) = Assert.Single(((NullPlatform)Engine.Platform).Copies);
        Assert.Equal((16, 8, player.Target), (first.Width, first.Height, target));
        Assert.Empty(Log);
        player.Play();
        Engine.Step(0.4f);
        Assert.True(player.IsPlaying);
        // The clock stands at 0.4, and 0.2 more passes the length of 0.5.
        Engine.Step(0.2f);
        Assert.False(player.IsPlaying);

        // One archive has a rate that is no number, the other is no archive. Both count as
        // prepared after one step, and Play holds for just one more step, so code that waits for
        // the end of a film is not left hanging.
        foreach (var damaged in new[] { Film(3, "none"), [1, 2, 3] })
        {
            player.Clip = VideoClip.Read(damaged, "bad");
            player.Prepare();
            Engine.Step(0.01f);
            Assert.True(player.IsPrepared);
            player.Play();
            Assert.True(player.IsPlaying);
            Engine.Step(0.01f);
            Assert.False(player.IsPlaying);
        }
    }
}
