namespace Vorn;

/// <summary>Stands beside a camera and works on its picture, in component order.</summary>
public interface IImageEffect
{
    void Apply(Texture source, RenderTexture? output);
}
