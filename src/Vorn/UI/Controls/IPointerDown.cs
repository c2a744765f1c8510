namespace Vorn;

/// <summary>A pointer went down on the node or on something inside it.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}
