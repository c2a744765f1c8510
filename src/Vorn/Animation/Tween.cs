namespace Vorn;

/// <summary>
/// Moves a value of its node from a start to an end, and then switches itself off. A kind of tween only says what a
/// factor from 0 to 1 means.
/// </summary>
public abstract class Tween : Component
{
    [Data]
    public float Seconds { get; set; }

    [Data]
    public float Delay { get; set; }

    /// <summary>From the share of the time to the factor; none: evenly.</summary>
    [Data]
    public Curve? Ease { get; set; }

    /// <summary>Gets the tween when it has ended by itself.</summary>
    [Data]
    public Calls Finished { get; } = new();

    float spent;

    /// <summary>
    /// Finds or adds the node's tween of that kind and starts it plainly: no delay, evenly, nobody to call.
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

    /// <summary>Goes to a factor at once; from there it runs on, if it is on.</summary>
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

    /// <summary>For a start without a duration: the end holds at once, and the tween is off.</summary>
    protected void EndIfInstant()
    {
        if (Seconds > 0)
            return;

        Jump(1, true);
        Active = false;
    }
}
