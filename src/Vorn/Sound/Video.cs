/*
 * Declares a film clip with a length and a player component whose methods have empty bodies and
 * whose state always reads false, so calling them changes nothing.
 */
namespace Vorn;

/// <summary>Numbered pictures, their rate and one sound.</summary>
public sealed class VideoClip : Asset
{
    public float Length { get; internal set; }
}

public sealed class VideoPlayer : Component
{
    [Data] public VideoClip? Clip { get; set; }
    [Data] public RenderTexture? Target { get; set; }
    [Data] public SoundSource? Sound { get; set; }
    public bool IsPrepared => false;
    public bool IsPlaying => false;
    public void Prepare() { }
    public void Play() { }
    public void Halt() { }
}
