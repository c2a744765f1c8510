namespace Vorn;

/// <summary>
/// The pointer that went down here was lifted, wherever it is now, or the system has taken the finger back. If an
/// <see cref="IPointerDown"/> was called, only its node is notified; otherwise, the innermost node that handles this.
/// </summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}
