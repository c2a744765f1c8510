namespace Orvel;

/// <summary>A texture cut to an ellipse.</summary>
public sealed class UIRoundRawImage : RawImage
{
    protected override void Fill(UiMesh mesh)
    {
        if (Texture.IsAlive())
            RoundShape.Fill(mesh, Rect.Rect, Color, new(0.5f), new(0.5f));
    }
}
