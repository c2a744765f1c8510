/*
 * Keeps two polygons in static fields, one pair for the whole program.
 */
namespace Orvel;

public static partial class GameColliderUtils
{
    public static Polygon2D? poCorner1;
    public static Polygon2D? poCorner2;
}
