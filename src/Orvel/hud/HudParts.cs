namespace Orvel;

/// <summary>Helpers for the displays of the HUD.</summary>
static class HudParts
{
    /// <summary>The hero whom the player steers now.</summary>
    internal static PlayerObj? Hero => Battle.Cur?.GetSelfPlayer() is { } hero && hero.IsAlive() ? hero : null;

    /// <summary>
    /// <paramref name="of"/> divided by <paramref name="whole"/>, but at least 0 and at most 1. Returns 0 if the whole
    /// is not above 0.
    /// </summary>
    internal static float Part(float of, float whole) => whole > 0 ? Math.Clamp(of / whole, 0, 1) : 0;

    /// <summary>Shows a fraction on a bar: by its filling, or by its width when the image cannot be filled.</summary>
    internal static void Fill(this Image? bar, float share, float fullWidth)
    {
        if (!bar.IsAlive())
            return;

        if (bar.Kind == ImageKind.Filled)
            bar.Amount = share;
        else
            bar.Rect.SetSize(0, MathF.Round(share * fullWidth));
    }

    internal static void Fill(this Image? part, float share)
    {
        if (part.IsAlive())
            part.Amount = share;
    }

    internal static void Tint(this Graphic? part, Color color)
    {
        if (part.IsAlive())
            part.Color = color;
    }

    /// <summary>Puts the node over a point of the world, as the main camera sees it.</summary>
    internal static void StandOver(this Node node, Vector3 world) =>
        node.LocalPosition = UIUtils.WorldToUI(world, Camera.Main);

    /// <summary>Shows an animated sign from its start.</summary>
    internal static void ShowAndPlay(this Animator? sign, string state)
    {
        sign.Show(true);
        sign.PlayState(state);
    }

    /// <summary>Shows an animation from its start, even if it is already running.</summary>
    internal static void Restart(this ClipPlayer player)
    {
        player.Node.Active = true;
        player.Halt();
        player.Play();
    }

    internal static Vector2 NotLongerThan(this Vector2 v, float length) =>
        v.Length() is var own && own > length ? v * (length / own) : v;
}
