namespace Vorn;

/// <summary>
/// Moves a value of its node from a start to an end, and then deactivates itself. A derived class only applies a
/// factor: 0 is the start, 1 the end.
/// </summary>
public abstract class Tween : Component
{
    [Data]
    public float Seconds { get; set; }

    [Data]
    public float Delay { get; set; }

    /// <summary>
    /// Turns the fraction of the time that has passed into the factor. Null means that the two are equal.
    /// </summary>
    [Data]
    public Curve? Ease { get; set; }

    /// <summary>
    /// Called with the tween as argument when it has run to its end. Not called for a tween that
    /// <see cref="EndIfInstant"/> has ended.
    /// </summary>
    [Data]
    public Calls Finished { get; } = new();

    float spent;

    /// <summary>
    /// Starts the node's tween of this kind, and adds one if there is none. It has no delay, runs evenly, and forgets
    /// the calls that code has added to <see cref="Finished"/>.
    /// </summary>
    public static T Begin<T>(Node node, float seconds)
        where T : Tween, new()
    {
        var tween = node.Get<T>() ?? node.Add<T>();
        tween.Seconds = seconds;
        tween.Delay = 0;
        tween.spent = 0;
        tween.Ease = null;
        tween.Finished.Clear();
        tween.Active = true;
        return tween;
    }

    /// <summary>
    /// Jumps to this fraction of the time and applies its value. An active tween runs on from there.
    /// <paramref name="finished"/> is passed on to <see cref="Apply"/>.
    /// </summary>
    public void Jump(float factor, bool finished)
    {
        spent = Delay + factor * Seconds;
        Apply(Ease?.At(factor) ?? factor, finished);
    }

    protected abstract void Apply(float factor, bool finished);

    protected internal override void OnStep()
    {
        spent += Clock.Delta;
        if (spent < Delay)
            return;

        float factor = Seconds > 0 ? Math.Min((spent - Delay) / Seconds, 1) : 1;
        Apply(Ease?.At(factor) ?? factor, factor >= 1);
        if (factor < 1)
            return;

        Active = false;
        spent = 0;
        Finished.Invoke(this);
    }

    internal override void StartOver()
    {
        spent = 0;
        Finished.Clear();
    }

    /// <summary>If the tween has no duration, applies its end at once and deactivates it.</summary>
    protected void EndIfInstant()
    {
        if (Seconds > 0)
            return;

        Jump(1, true);
        Active = false;
    }
}
