namespace Vorn;

/// <summary>
/// A pointer was lifted, wherever it is now. Notifies the node whose <see cref="IPointerDown"/> was called. If there
/// was none, notifies the innermost node that handles this where the pointer went down.
/// </summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}
