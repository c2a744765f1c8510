namespace Vorn.Tests;

public class ShapeTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_whole_picture_fits_on_a_face_seen_from_either_side(float toward)
    {
        var mesh = new ShapeBuilder()
            .Quad(new(0, 0, 0), new(1, 0, 0), new(1, 0, 1), new(0, 0, 1), new(0, toward, 0))
            .Build();
        for (int i = 0; i < mesh.Vertices.Length; i++)
            Assert.Equal(new Vector2(mesh.Vertices[i].X, mesh.Vertices[i].Z), mesh.Uvs[i]);
    }
}
