/*
 * Choices for Camera.Clear, where an unset value means Color.
 */
namespace Vorn;

public enum ClearKind
{
    Color,
    Depth,
    Nothing,
}
