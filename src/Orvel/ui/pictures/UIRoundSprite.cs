namespace Orvel;

/// <summary>A sprite cut to an ellipse.</summary>
public sealed class UIRoundSprite : Image
{
    protected override void Fill(UiMesh mesh)
    {
        if (Sprite is not { } sprite)
            return;

        RoundShape.Fill(mesh, Rect.Rect, Color, sprite.Uv.Center, sprite.Uv.Size * 0.5f);
    }
}
