namespace Orvel;

/// <summary>Fades a group in and out with the toggle on the same node.</summary>
public sealed class UIToggleCanvasGroup : Component
{
    public CanvasGroup? mTarget;

    /// <summary>Seconds of a whole fade.</summary>
    public float fTime = 0.2f;

    /// <summary>The group's opacity, from 0 to 1.</summary>
    public float fCurAlpha;

    [NotData]
    public float _AlphaPerSec;

    [NotData]
    public bool _bOn_Cached;

    /// <summary>
    /// The group's own <see cref="CanvasGroup.TakesPointer"/>, kept while the group is faded out and takes no pointers.
    /// Null otherwise.
    /// </summary>
    bool? takesPointer;

    protected override void OnCreated()
    {
        _AlphaPerSec = fTime > 0 ? 1 / fTime : float.MaxValue;
        Node.Get<Toggle>()?.Changed.Add(_ => OnCheck());
        OnCheck();
    }

    public void OnCheck()
    {
        if (!mTarget.IsAlive() || Node.Get<Toggle>() is not { } toggle)
            return;

        Active = true;
        _bOn_Cached = toggle.On;
    }

    protected override void OnStep()
    {
        if (!mTarget.IsAlive())
            return;

        float way = _AlphaPerSec * Clock.Delta;
        fCurAlpha = Math.Clamp(fCurAlpha + (_bOn_Cached ? way : -way), 0, 1);
        if (fCurAlpha == (_bOn_Cached ? 1 : 0))
            Active = false;
        mTarget.Alpha = fCurAlpha;
        if (fCurAlpha == 0)
        {
            takesPointer ??= mTarget.TakesPointer;
            mTarget.TakesPointer = false;
        }
        else if (takesPointer is { } authored)
        {
            mTarget.TakesPointer = authored;
            takesPointer = null;
        }
    }
}
