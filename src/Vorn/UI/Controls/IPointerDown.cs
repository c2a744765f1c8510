namespace Vorn;

/// <summary>
/// A pointer went down on the node or inside it. Only the innermost node that handles this is notified.
/// </summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}
