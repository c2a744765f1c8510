namespace Orvel;

/// <summary>Switches another object on or off when it is clicked.</summary>
public sealed class UIButtonActivate : Component, IPointerClick
{
    public Node? target;
    public bool state = true;

    public void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive && target.IsAlive())
            target.Active = state;
    }
}
