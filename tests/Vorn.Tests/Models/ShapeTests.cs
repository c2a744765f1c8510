/*
 * Checks the meshes that ShapeBuilder makes: the texture coordinates of a quad and how far a
 * tolerance may thin out a ball.
 */
namespace Vorn.Tests;

public class ShapeTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_quad_shows_the_whole_texture_whichever_way_it_faces(float toward)
    {
        var mesh = new ShapeBuilder()
            .Quad(new(0, 0, 0), new(1, 0, 0), new(1, 0, 1), new(0, 0, 1), new(0, toward, 0))
            .Build();
        // The corner (1, 0, 1) must have (1, 1) for either facing, so turning the quad over must
        // not mirror its texture.
        for (int i = 0; i < mesh.Vertices.Length; i++)
            Assert.Equal(new Vector2(mesh.Vertices[i].X, mesh.Vertices[i].Z), mesh.Uvs[i]);
    }

    [Fact]
    public void A_ball_has_no_more_vertices_than_its_tolerance_needs()
    {
        const float tolerance = 0.01f;
        var full = new ShapeBuilder().Ball(1, 60).Build();
        var plain = new ShapeBuilder { Tolerance = tolerance }
            .Ball(1, 60)
            .Build();
        // At least 100 triangles must remain, so thinning cannot go too far.
        Assert.InRange(plain.Triangles.Length, 3 * 100, full.Triangles.Length / 4);
        // A third of the indices is the number of triangles; unshared corners would give three
        // times as many vertices.
        Assert.True(plain.Vertices.Length < plain.Triangles.Length / 3, "neighbours share their corners");

        // Too few sides may put the surface off by the tolerance, and too few rings by as much again.
        foreach (int[] corners in plain.Triangles.Chunk(3))
        {
            Vector3 middle = corners.Aggregate(Vector3.Zero, (sum, corner) => sum + plain.Vertices[corner]) / 3;
            Assert.InRange(middle.Length(), 1 - 2 * tolerance, 1);
        }
    }
}
