namespace Orvel;

/// <summary>A click makes another node active or inactive.</summary>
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
