/*
 * Checks how meshes and canvases are layered together: the order of a canvas or draw group decides
 * first, and within the same order the queue of the material does.
 */
namespace Vorn.Tests;

public class LayeringTests : UiWorld
{
    MeshRenderer Show(string name, Node parent, int queue)
    {
        var renderer = new Node(name, parent).Add<MeshRenderer>();
        renderer.Mesh = new Mesh { Vertices = [default, Vector3.UnitY, Vector3.UnitX], Triangles = [0, 1, 2] };
        renderer.Mesh.Upload();
        renderer.Shared = new Material(new Shader("any", queue));
        renderer.Node.Layer = Main.Node.Layer;
        return renderer;
    }

    [Fact]
    public void A_character_stands_between_two_panels_and_late_effects_lie_over_their_canvas()
    {
        foreach (var (name, order) in new[] { ("front", 200), ("back", 100) })
        {
            var panel = Make<Canvas>(name, Main.Node);
            panel.OwnOrder = true;
            panel.Order = order;
            Make<RawImage>("picture", panel.Node).Texture = new Texture(2, 2, new byte[16]);
        }
        var hero = new Node("hero", Main.Node);
        hero.Add<DrawGroup>().Order = 101;
        Show("body", hero, 2000);
        var spark = new Node("spark", Main.Node);
        spark.Add<DrawGroup>().Order = 100;
        Show("over", spark, 3499);
        Show("under", spark, 3000);
        Step();
        // Items of a canvas have no renderer in From, so their order stands in for a name. At
        // order 100, queue 3000 comes before the canvas and 3499 after it.
        Assert.Equal(["under", "100", "over", "body", "200"], Drawn().Select(i => i.From?.Node.Name ?? $"{i.Order}"));
    }
}
