namespace Orvel;

/// <summary>Clips that travel with a model, for whoever plays them.</summary>
public sealed class AnimationClipList : Component
{
    public Clip?[] arClip = [];
}
