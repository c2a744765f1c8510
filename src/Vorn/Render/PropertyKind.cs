/*
 * Records which type of setter stored a PropertyValue; one byte each.
 */
namespace Vorn;

public enum PropertyKind : byte
{
    Float,
    Vector,
    Color,
    Texture,
}
