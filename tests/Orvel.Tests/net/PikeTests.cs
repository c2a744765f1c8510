namespace Orvel.Tests;

public class PikeTests
{
    [Fact]
    public void Both_ends_stay_in_step_however_the_bytes_are_cut()
    {
        byte[] text = Enumerable.Range(0, 10000).Select(i => (byte)i).ToArray();
        byte[] whole = new Pike(77).codec((byte[])text.Clone(), text.Length);
        Assert.NotEqual(text, whole);

        byte[] cut = (byte[])text.Clone();
        var cipher = new Pike(77);
        for (int at = 0, size = 1; at < cut.Length; at += size, size = Math.Min(size + 7, cut.Length - at))
            cipher.codec(cut.AsSpan(at, size));
        Assert.Equal(whole, cut);
        Assert.Equal(text, new Pike(77).codec(whole, whole.Length));
        Assert.Equal(10000 - 2 * 4096, cipher.ctx.index);
    }

    /// <summary>
    /// Worked out step by step from the definition; another result means that no server understands us.
    /// </summary>
    [Fact]
    public void A_known_key_gives_the_known_keystream() =>
        Assert.Equal(KnownStream, Convert.ToHexString(new Pike(0x12345678).codec(new byte[16], 16)));

    /// <summary>
    /// From a second implementation that shares no code with ours. The stream takes three blocks, and a number is mixed
    /// into the key.
    /// </summary>
    [Fact]
    public void A_long_keystream_has_the_known_hash()
    {
        byte[] stream = new Pike(0xCAFE0123, 0x9E3779B9).codec(new byte[10000], 10000);
        Assert.StartsWith(
            "A2A6C213B73A5756067E947006000126",
            Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(stream))
        );
    }

    const string KnownStream = "FF5CC80C27426402F48213FC7B81089F";
}
