namespace Orvel;

/// <summary>
/// Knows how wide a bar is when it is full, though it has been filled since. A bar that is stretched to what it lies in
/// changes with the window.
/// </summary>
struct BarWidth
{
    bool measured;

    /// <summary>What the anchors give. Filling a bar changes only what comes on top.</summary>
    float stretch;

    /// <summary>
    /// Brings the width up to date, and tells whether it is another one. The first call has to come before the bar is
    /// filled.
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
