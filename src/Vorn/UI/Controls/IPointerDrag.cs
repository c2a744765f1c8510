namespace Vorn;

/// <summary>Follows a pointer that went down here and moved on.</summary>
public interface IPointerDrag
{
    /// <summary>The pointer is down; a drag may follow.</summary>
    void OnInitializePotentialDrag(PointerEvent e) { }
    void OnBeginDrag(PointerEvent e) { }
    void OnDrag(PointerEvent e);
    void OnEndDrag(PointerEvent e) { }
}
