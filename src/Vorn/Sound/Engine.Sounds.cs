namespace Vorn;

public sealed partial class Engine
{
    int voices;

    internal List<SoundSource> Sounding { get; } = [];
    internal List<VideoPlayer> Filming { get; } = [];

    internal int NewVoice() => ++voices;

    partial void AdvanceSounds(float delta)
    {
        // From the back, since a sound or film that ends leaves its list.
        for (int i = Sounding.Count - 1; i >= 0; i--)
            Sounding[i].Advance(delta);
        for (int i = Filming.Count - 1; i >= 0; i--)
            Filming[i].Advance(delta);
    }
}
