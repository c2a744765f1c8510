using System.Runtime.CompilerServices;
using Vorn.Lua;

namespace Orvel;

/// <summary>Applies the sound settings to the sound sources on its node and below.</summary>
[Script("OrvelAudio.AudioSrcVolumeAdjustComponent")]
public sealed class AudioSrcVolumeAdjustComponent : Component
{
    /// <summary>The volumes before any adjustment, because the same source may be adjusted more than once.</summary>
    static readonly ConditionalWeakTable<SoundSource, StrongBox<float>> authored = [];

    protected override void OnCreated() => ProcAudioSrcVolumeInChildren(this);

    /// <summary>
    /// The whole tree is still inactive here. So this finds the sources by the <see cref="Node.Active"/> flag of each
    /// node.
    /// </summary>
    protected override void OnRenewed() => AdjustBelow(Node);

    public static void ProcAudioSrcVolumeInChildren(Component? comp)
    {
        if (!comp.IsAlive())
            return;

        var sources = new List<SoundSource>();
        comp.Node.AllBelow(sources);
        foreach (var source in sources)
            Adjust(source);
    }

    static void AdjustBelow(Node node)
    {
        for (int i = 0; i < node.ComponentCount; i++)
            if (node.ComponentAt(i) is SoundSource source)
                Adjust(source);
        for (int i = 0; i < node.ChildCount; i++)
            if (node.Child(i).Active)
                AdjustBelow(node.Child(i));
    }

    static void Adjust(SoundSource source)
    {
        float volume = authored.GetValue(source, static s => new(s.Volume)).Value;
        if (ClientSettings.bSoundEffOn)
            source.Volume = volume * ClientSettings.fSoundFXVolume;
        source.Active = ClientSettings.bSoundEffOn;
    }
}
