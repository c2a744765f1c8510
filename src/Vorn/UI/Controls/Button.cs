namespace Vorn;

/// <summary>Calls its listeners when it is clicked.</summary>
public sealed class Button : Component, IPointerClick
{
    [Data]
    public Calls Clicked { get; } = new();

    [Data]
    public bool Interactable { get; set; } = true;

    public void OnPointerClick(PointerEvent e)
    {
        if (IsLive && Interactable)
            Clicked.Invoke();
    }
}
