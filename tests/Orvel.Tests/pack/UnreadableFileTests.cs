/*
 * Damages or replaces single sound and picture files of a SmallGame and compares the complete list
 * of complaints that Pack returns. Because the whole list is compared, a second complaint about
 * the same file would fail the test too.
 */
namespace Orvel.Tests;

/// <summary>The packer names sounds and pictures that the game cannot read, and tells why.</summary>
public sealed class UnreadableFileTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_sound_with_more_than_two_channels_is_named()
    {
        File.Copy(Path.Combine(AppContext.BaseDirectory, "pack/surround.ogg"), game.PathOf("audio/hum.ogg"));
        Assert.Equal(
            ["content: audio/hum.bytes: hum.ogg: an OGG with 6 channels; the game plays those with 1 or 2"],
            game.Pack()
        );
    }

    [Theory]
    [InlineData("hum.ogg")]
    [InlineData("hum.wav")]
    public void A_sound_of_another_format_is_named_whatever_its_ending(string file)
    {
        // The content begins like neither format, so the ending cannot decide; the complaint names
        // both the packed file and its source.
        game.Append($"audio/{file}", "ID3 and then an MP3");
        Assert.Equal([$"content: audio/hum.bytes: {file}: the file is neither OGG nor WAV"], game.Pack());
    }

    /// <summary>
    /// A PNG ends with a chunk of 12 bytes: length, name and checksum, 4 each. Without 16 bytes
    /// that chunk is missing and the one before it is torn; without 6 only "IE" of its name is
    /// left.
    /// </summary>
    [Theory]
    [InlineData(16)]
    [InlineData(6)] // within the name of a chunk
    public void A_picture_that_is_cut_off_is_named_even_if_only_a_table_uses_it(int missing)
    {
        byte[] whole = File.ReadAllBytes(game.PathOf("object/Texture/yard.png"));
        File.WriteAllBytes(game.PathOf("object/Texture/gate.png"), whole[..^missing]);
        // From here on a row of the table refers to the damaged picture.
        game.Replace("table/SceneLoadLevelConf.tsv", "1002\tyard", "1002\tgate");
        Assert.Equal(["content: Object/Texture/gate.png: the file is cut off or damaged"], game.Pack());
    }

    [Fact]
    public void A_picture_of_another_format_is_named_whatever_its_ending()
    {
        // These bytes are the head of a WebP file under the name of a PNG.
        game.Append("object/Texture/gate.png", "RIFF\u001a\0\0\0WEBPVP8L\u000d\0\0\0/");
        Assert.Equal(["content: Object/Texture/gate.png: neither a PNG nor a JPG"], game.Pack());
    }
}
