/*
 * Extends a section zone with two single polygons and a list of convex ones.
 */
namespace Orvel;

public partial class SceneSectionZonePolygon : SceneSectionZone
{
    public Polygon2D? polyZone;
    public Polygon2D? polyGlobal;
    public List<Polygon2D> lstConvexG = [];
}
