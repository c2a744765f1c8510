namespace Vorn;

/// <summary>The pointer that went down here left the node.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent e);
}
