namespace Vorn;

/// <summary>What a pointer does. The record is used again: nobody keeps it.</summary>
public sealed class PointerEvent
{
    /// <summary>0 is the left mouse button, fingers follow.</summary>
    public int Id;
    public Vector2 Position, Delta;
    public Node? Hit;
    public Vector3 HitWorld;
}

public interface IPointerDown { void OnPointerDown(PointerEvent e); }
public interface IPointerUp { void OnPointerUp(PointerEvent e); }
public interface IPointerClick { void OnPointerClick(PointerEvent e); }
public interface IPointerExit { void OnPointerExit(PointerEvent e); }
public interface IPointerDrag
{
    void OnInitializePotentialDrag(PointerEvent e) { }
    void OnBeginDrag(PointerEvent e) { }
    void OnDrag(PointerEvent e);
    void OnEndDrag(PointerEvent e) { }
}
