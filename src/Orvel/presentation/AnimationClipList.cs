namespace Orvel;

/// <summary>Holds the animation clips that come with a model.</summary>
public sealed class AnimationClipList : Component
{
    public Clip?[] arClip = [];
}
