namespace Vorn;

/// <summary>The pointer that went down here was lifted, wherever it is now.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}
