namespace Orvel;

/// <summary>A sprite cut to a circle.</summary>
public sealed class UIRoundSprite : Image
{
    /// <summary>
    /// The place in the texture is the sprite's rectangle divided by its pixels per unit: such sprites are authored
    /// with the texture's size there.
    /// </summary>
    protected override void Fill(UiMesh mesh)
    {
        if (Sprite is not { } sprite)
            return;

        RoundShape.Fill(
            mesh,
            Rect.Rect,
            Color,
            sprite.Pixels.Center / sprite.PixelsPerUnit,
            sprite.Pixels.Size * 0.5f / sprite.PixelsPerUnit
        );
    }
}
