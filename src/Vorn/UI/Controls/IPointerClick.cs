namespace Vorn;

/// <summary>A pointer went down and up on the node without dragging anything.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}
