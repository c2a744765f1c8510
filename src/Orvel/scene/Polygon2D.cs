/*
 * Stores a polygon's vertices and a list of flags for internal edges.
 */
namespace Orvel;

public partial class Polygon2D
{
    public List<Vector2> lstVtx = [];
    public List<bool> lstEdgeInternal = [];
}
