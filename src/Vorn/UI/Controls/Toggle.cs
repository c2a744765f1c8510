namespace Vorn;

/// <summary>
/// A switch that clicks turn on and off. <see cref="Changed"/> is called only when the value changes, also by code.
/// </summary>
public sealed class Toggle : Component, IPointerClick
{
    static readonly object yes = true;
    static readonly object no = false;

    bool on;
    Graphic? mark;

    [Data]
    public bool On
    {
        get => on;
        set
        {
            if (on == value)
                return;

            on = value;
            ShowMark();
            if (IControlListener.MayNotify(this))
                Changed.Invoke(value ? yes : no);
        }
    }

    /// <summary>Shown while the toggle is on.</summary>
    [Data]
    public Graphic? Mark
    {
        get => mark;
        set
        {
            mark = value;
            ShowMark();
        }
    }

    [Data]
    public bool Interactable { get; set; } = true;

    /// <summary>Called with the new value.</summary>
    [Data]
    public Calls Changed { get; } = new();

    public void OnPointerClick(PointerEvent e)
    {
        if (IsLive && Interactable)
            On = !On;
    }

    void ShowMark()
    {
        if (IsReady && mark.IsAlive())
            mark.Active = on;
    }

    internal override void GetReady() => ShowMark();
}
