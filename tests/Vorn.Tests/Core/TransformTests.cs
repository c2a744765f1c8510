namespace Vorn.Tests;

public class TransformTests : World
{
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 2e-3f, $"expected {expected}, got {actual}");

    [Fact]
    public void Matrices_take_row_vectors()
    {
        var node = new Node
        {
            LocalScale = new(2),
            LocalEuler = new(0, 90, 0),
            LocalPosition = new(1, 2, 3),
        };
        Near(new(3, 2, 3), node.PointToWorld(new(0, 0, 1)));
        Near(new(3, 2, 3), Vector3.Transform(new(0, 0, 1), node.ToWorld));
        Near(new(0, 0, 1), node.PointToLocal(new(3, 2, 3)));
        Near(new(1, 0, 0), node.DirToWorld(new(0, 0, 1)));
        Near(new(1, 0, 0), node.Forward);
        Assert.Equal(new Vector3(1, 2, 3), node.ToWorld.Translation);
    }

    [Fact]
    public void The_battle_camera_stands_where_it_should()
    {
        var pivot = new Node { LocalEuler = new(23.2f, -2.69f, 0) };
        var camera = new Node("camera", pivot) { LocalPosition = new(0, 0, -32) };
        Near(new(1.380f, 12.606f, -29.380f), camera.Position); // its height is 32 * sin 23.2°
        Near(new(23.2f, 357.31f, 0), camera.Euler);
    }

    [Fact]
    public void World_placement_is_exact_at_every_read()
    {
        var a = new Node("a") { LocalPosition = new(1, 0, 0) };
        var b = new Node("b", a) { LocalPosition = new(0, 1, 0) };
        var c = new Node("c", b) { LocalPosition = new(0, 0, 1) };
        Near(new(1, 1, 1), c.Position);
        a.LocalEuler = new(0, 90, 0);
        Near(new(2, 1, 0), c.Position);
        b.LocalScale = new(1, 1, 3);
        Near(new(4, 1, 0), c.Position);
        Near(new(1, 1, 3), c.WorldScale);
        c.Position = new(7, 8, 9);
        Near(new(7, 8, 9), c.Position);
        c.Rotation = Quaternion.Identity;
        Near(new(0, 0, 1), c.Forward);
        Near(new(0, 270, 0), c.LocalEuler);
    }

    [Fact]
    public void Moving_under_another_parent_keeps_either_placement()
    {
        var parent = new Node
        {
            LocalPosition = new(5, 0, 0),
            LocalEuler = new(0, 90, 0),
            LocalScale = new(2),
        };
        var node = new Node { LocalPosition = new(1, 2, 3) };
        node.MoveUnder(parent, true);
        Near(new(1, 2, 3), node.Position);
        Near(Vector3.One, node.WorldScale);
        Near(new(0, 0, 1), node.Forward);
        node.MoveUnder(null, false);
        Near(new(-1.5f, 1, -2), node.Position);
        node.MoveUnder(parent, false);
        parent.MoveUnder(node, false);
        Assert.Null(parent.Parent);
        Assert.Contains("below itself", Assert.Single(Log));
    }

    [Fact]
    public void Looking_and_turning()
    {
        var node = new Node { LocalPosition = new(1, 1, 1) };
        node.LookAt(new(5, 1, 1));
        Near(new(1, 0, 0), node.Forward);
        node.LookAt(node.Position);
        Near(new(1, 0, 0), node.Forward);
        node.TurnBy(new(0, 90, 0), true);
        Near(new(0, 0, -1), node.Forward);
        node.LocalEuler = new(0, 0, 90);
        node.TurnBy(new(90, 0, 0), false);
        Near(new(1, 0, 0), node.Forward);
        node.LocalEuler = new(0, 0, 90);
        node.TurnBy(new(90, 0, 0), true);
        Near(new(0, -1, 0), node.Forward);
    }

    [Fact]
    public void A_scale_of_zero_has_no_way_back_and_gives_no_nonsense()
    {
        var flat = new Node { LocalScale = default };
        var child = new Node("c", flat) { Position = new(1, 2, 3) };
        Assert.Equal(Vector3.Zero, child.Position);
        Assert.Equal(Vector3.Zero, flat.PointToLocal(new(1, 2, 3)));
    }
}
