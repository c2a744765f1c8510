namespace Vorn.Tests;

/// <summary>
/// Plays a file that a common converter wrote: five pictures of 32 x 16 in half a second, and a tone. The lower half of
/// each picture is blue; the upper half is red, and green from the fourth picture on.
/// </summary>
public class FilmTests : World
{
    static byte[] Stripes() => File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Sound/stripes.avi"));

    NullPlatform Window => (NullPlatform)Engine.Platform;

    /// <summary>The colours of each picture when it was shown; the next one is written over it.</summary>
    readonly List<string> seen = [];

    /// <summary>
    /// Pictures are decoded on other threads; each frame first waits for the one that is being decoded.
    /// </summary>
    VideoPlayer PlayToTheEnd(byte[] file)
    {
        var player = new Node("film").Add<VideoPlayer>();
        player.Target = new RenderTexture(32, 16, 0, false);
        player.Clip = Bundle.Open(Pack.Zip(("stripes.avi", file)), "films")!.Load<VideoClip>("stripes");
        player.Play();
        for (int frame = 0; frame < 100 && player.IsPlaying; frame++)
        {
            Assert.True(SpinWait.SpinUntil(() => !player.IsDecoding, TimeSpan.FromSeconds(30)), "decoding never ends");
            Engine.Step(0.03f);
            if (Window.Copies.Count > seen.Count)
                seen.Add(Colours(Window.Copies[^1].From));
        }
        Assert.False(player.IsPlaying);
        return player;
    }

    /// <summary>The strongest colour in the top row and in the bottom row.</summary>
    static string Colours(Texture picture)
    {
        char At(int row)
        {
            byte[] pixel = picture.Pixels![(row * picture.Width * 4)..][..3];
            return "rgb"[Array.IndexOf(pixel, pixel.Max())];
        }
        return $"{At(picture.Height - 1)}{At(0)}";
    }

    [Fact]
    public void A_film_shows_its_pictures_upright_and_in_order_with_its_sound()
    {
        var player = PlayToTheEnd(Stripes());
        Assert.Equal((0.5f, 0.5f), (player.Clip!.Length, player.Clip.Sound!.Length));
        Assert.Equal(["rb", "rb", "rb", "gb", "gb"], seen);
        Assert.Equal([SoundAction.Play, SoundAction.Halt], Window.Sounds.Select(command => command.Action));
        Assert.Empty(Log);
    }

    [Theory]
    [InlineData("RIFF", 0, "ZZZZ", "no AVI file", 0)]
    [InlineData("RIFF", 4, "ZZZZ", "cut off", 0)]
    [InlineData("strf", 24, "H264", "H264, not Motion JPEG", 0)]
    [InlineData("vids", 20, "\0\0\0\0", "rate", 0)]
    [InlineData("vids", 0, "txts", "no picture", 0)]
    [InlineData("auds", 64, "U", "not PCM", 5)]
    public void A_damaged_film_logs_one_line_and_ends(string near, int offset, string damage, string line, int pictures)
    {
        byte[] file = Stripes();
        int at = file.AsSpan().IndexOf(System.Text.Encoding.ASCII.GetBytes(near)) + offset;
        System.Text.Encoding.ASCII.GetBytes(damage).CopyTo(file, at);
        PlayToTheEnd(file);
        Assert.Contains(line, Assert.Single(Log));
        Assert.Equal(pictures, Window.Copies.Count);
    }

    [Fact]
    public void Pictures_that_cannot_be_decoded_log_one_line_together()
    {
        byte[] file = Stripes();
        ReadOnlySpan<byte> jpegStart = [0xFF, 0xD8];
        for (int at = file.AsSpan().IndexOf(jpegStart); at >= 0; at = file.AsSpan().IndexOf(jpegStart))
            file[at] = 0;
        PlayToTheEnd(file);
        Assert.StartsWith("film stripes, picture 0", Assert.Single(Log));
    }

    [Fact]
    public void No_changed_byte_makes_the_reader_throw()
    {
        byte[] file = Stripes();
        for (int at = 0; at < file.Length; at++)
        {
            file[at] ^= 0xFF;
            Assert.InRange(VideoClip.Read(file, "stripes").Count, 0, 5);
            file[at] ^= 0xFF;
        }
    }
}
