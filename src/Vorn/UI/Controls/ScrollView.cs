namespace Vorn;

/// <summary>Moves its content under the finger.</summary>
public class ScrollView : Component, IPointerDrag
{
    [Data] public Node? Content { get; set; }
    [Data] public bool Horizontal { get; set; }
    [Data] public bool Vertical { get; set; } = true;
    /// <summary>0 to 1 on each axis.</summary>
    public Vector2 Place { get; set; }
    public bool IsDragged => false;
    [Data] public Calls Changed { get; } = new();
    public void StopMoving() { }
    public void Rebuild() { }
    public virtual void OnInitializePotentialDrag(PointerEvent e) { }
    public virtual void OnBeginDrag(PointerEvent e) { }
    public virtual void OnDrag(PointerEvent e) { }
    public virtual void OnEndDrag(PointerEvent e) { }
}
