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
}
