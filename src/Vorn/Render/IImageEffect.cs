namespace Vorn;

/// <summary>A component on a camera's node that changes the camera's picture; several run in component order.</summary>
public interface IImageEffect
{
    void Apply(Texture source, RenderTexture? output);
}
