namespace Vorn;

public sealed class Slider : Component, IPointerDown, IPointerDrag
{
    [Data] public float Value { get; set; }
    [Data] public Image? Fill { get; set; }
    [Data] public UiRect? Handle { get; set; }
    [Data] public bool Interactable { get; set; } = true;
    [Data] public Calls Changed { get; } = new();
    public void OnPointerDown(PointerEvent e) { }
    public void OnDrag(PointerEvent e) { }
}
