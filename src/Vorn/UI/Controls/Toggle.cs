namespace Vorn;

/// <summary>Reports a change of its value, also one made by code, and only then.</summary>
public sealed class Toggle : Component, IPointerClick
{
    [Data] public bool On { get; set; }
    [Data] public Graphic? Mark { get; set; }
    [Data] public Calls Changed { get; } = new();
    public void OnPointerClick(PointerEvent e) { }
}
