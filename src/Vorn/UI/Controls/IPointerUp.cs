namespace Vorn;

/// <summary>
/// The pointer that went down here was lifted, wherever it is now. Only the node whose <see cref="IPointerDown"/> was
/// called is notified. If there was none, it is the innermost node that handles this.
/// </summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}
