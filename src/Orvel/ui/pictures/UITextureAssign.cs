namespace Orvel;

/// <summary>
/// Gives the raw image on the same node a texture by name, unless it has one, and then removes itself.
/// </summary>
public sealed class UITextureAssign : Component
{
    public string sTex = "";

    protected override void OnEnabled()
    {
        if (Node.Get<RawImage>() is { } image && !image.Texture.IsAlive())
            UIUtils.SetTexture(image, sTex);
        Engine.Destroy(this);
    }
}
