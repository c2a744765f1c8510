/*
 * Builds the solids that the physics tests share: boxes, and floors shaped by a height function.
 * Box and Land put a new node with one solid into the world and return the solid, so a test can
 * compare it with hits or change it later. LandMesh makes the geometry for Land.
 */
namespace Vorn.Tests;

/// <summary>An engine with solids to stand on and run into.</summary>
public abstract class Stage : World
{
    protected static BoxSolid Box(Vector3 center, Vector3 size, Vector3 euler = default, string layer = "Ground")
    {
        var node = new Node("box")
        {
            Position = center,
            Euler = euler,
            Layer = Layers.Number(layer),
        };
        var solid = node.Add<BoxSolid>();
        solid.Size = size;
        return solid;
    }

    /// <summary>A floor of squares of two triangles, at a height for each corner.</summary>
    protected static MeshSolid Land(
        int squares,
        float size,
        Func<float, float, float> height,
        Func<int, int, bool>? hole = null
    )
    {
        var solid = new Node("land") { Layer = Layers.Number("Ground") }.Add<MeshSolid>();
        solid.Mesh = LandMesh(squares, size, height, hole);
        return solid;
    }

    /// <summary>
    /// The height function gets world units, while the hole function gets the column and row of a
    /// square.
    /// </summary>
    public static Mesh LandMesh(
        int squares,
        float size,
        Func<float, float, float> height,
        Func<int, int, bool>? hole = null
    )
    {
        var corners = new List<Vector3>();
        var triangles = new List<int>();
        for (int z = 0; z <= squares; z++)
        for (int x = 0; x <= squares; x++)
        {
            // Centres the grid on the origin: 10 squares of size 1 run from -5 to 5.
            var (atX, atZ) = ((x - squares * 0.5f) * size, (z - squares * 0.5f) * size);
            corners.Add(new Vector3(atX, height(atX, atZ), atZ));
        }
        for (int z = 0; z < squares; z++)
        for (int x = 0; x < squares; x++)
        {
            if (hole?.Invoke(x, z) == true)
                continue;

            int a = z * (squares + 1) + x,
                b = a + 1,
                c = a + squares + 1,
                d = c + 1;
            // With 2 squares a side, square (1, 0) has a = 1, b = 2, c = 4, d = 5. This order
            // makes the triangles face up.
            triangles.AddRange([a, c, b, b, c, d]);
        }
        var mesh = new Mesh
        {
            Name = "land",
            Vertices = [.. corners],
            Triangles = [.. triangles],
        };
        mesh.Upload();
        return mesh;
    }
}
