namespace Vorn;

/// <summary>
/// The pointer that went down on the node was lifted, wherever it is now. Not called if the node has no
/// <see cref="IPointerDown"/> but a node above it does.
/// </summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}
