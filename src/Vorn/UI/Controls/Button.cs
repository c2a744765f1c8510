namespace Vorn;

public sealed class Button : Component, IPointerClick
{
    [Data] public Calls Clicked { get; } = new();
    [Data] public bool Interactable { get; set; } = true;
    public void OnPointerClick(PointerEvent e) { }
}
