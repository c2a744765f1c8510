namespace Orvel;

/// <summary>
/// Keeps the full width of a bar up to date, although filling the bar changes its width. The full width changes with
/// the window if the bar is stretched to its parent.
/// </summary>
struct BarWidth
{
    bool measured;

    /// <summary>
    /// The width between the anchors. Filling the bar changes only its <see cref="UiRect.SizeOffset"/>.
    /// </summary>
    float stretch;

    /// <summary>
    /// Updates the full width where needed, and returns whether it did. The first call must come before the bar is
    /// filled, as it takes the current width for the full one.
    /// </summary>
    internal bool Measure(Image? bar, ref float full)
    {
        if (!bar.IsAlive())
            return false;

        float width = bar.Rect.Rect.Width;
        float now = width - bar.Rect.SizeOffset.X;
        if (measured && now == stretch)
            return false;

        full = measured ? full + now - stretch : width;
        stretch = now;
        measured = true;
        return true;
    }
}
