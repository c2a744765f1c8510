/*
 * Tells a sun from a lamp in Light.Kind; a new Light is a Sun, the zero value.
 */
namespace Vorn;

public enum LightKind
{
    Sun,
    Point,
}
