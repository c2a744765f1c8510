/*
 * Checks how a node's local scale, turn and position combine with those of its parents, and how
 * world values are turned back into local ones. The tests build small trees in code and read them
 * without stepping the engine. Near allows for float rounding, while exact comparison is kept for
 * values that must come out unchanged.
 */
namespace Vorn.Tests;

public class TransformTests : World
{
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 2e-3f, $"expected {expected}, got {actual}");

    [Fact]
    public void A_node_converts_points_and_directions_between_its_space_and_the_world()
    {
        var node = new Node
        {
            LocalScale = new(2),
            LocalEuler = new(0, 90, 0),
            LocalPosition = new(1, 2, 3),
        };
        // Scale comes first, then the turn, then the position: (0, 0, 1) becomes (0, 0, 2), a yaw
        // of 90° makes it (2, 0, 0), and adding (1, 2, 3) gives (3, 2, 3).
        Near(new(3, 2, 3), node.PointToWorld(new(0, 0, 1)));
        Near(new(3, 2, 3), Vector3.Transform(new(0, 0, 1), node.ToWorld));
        Near(new(0, 0, 1), node.PointToLocal(new(3, 2, 3)));
        // A direction keeps length 1: neither the scale of 2 nor the position enters.
        Near(new(1, 0, 0), node.DirToWorld(new(0, 0, 1)));
        Near(new(1, 0, 0), node.Forward);
        Assert.Equal(new Vector3(1, 2, 3), node.ToWorld.Translation);
    }

    [Fact]
    public void A_camera_stands_behind_the_turned_pivot_that_holds_it()
    {
        var pivot = new Node { LocalEuler = new(23.2f, -2.69f, 0) };
        var camera = new Node("camera", pivot) { LocalPosition = new(0, 0, -32) };
        Near(new(1.380f, 12.606f, -29.380f), camera.Position); // its height is 32 * sin 23.2°
        Near(new(23.2f, 357.31f, 0), camera.Euler);
    }

    [Fact]
    public void World_positions_are_up_to_date_whenever_they_are_read()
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
        // The parent still has a yaw of 90, so no turn in the world needs -90 locally, read as
        // 270.
        Near(new(0, 270, 0), c.LocalEuler);
    }

    [Fact]
    public void A_node_under_another_parent_keeps_its_place_in_the_world_or_its_local_one()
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
        // The first move stored (1, 2, 3) - (5, 0, 0) = (-4, 2, 3), turned back to (-3, 2, -4) and
        // halved. Without a parent these local numbers are the world position.
        Near(new(-1.5f, 1, -2), node.Position);
    }

    [Fact]
    public void A_node_cannot_move_below_itself()
    {
        var parent = new Node("parent");
        var node = new Node("child", parent);
        parent.MoveUnder(node, false);
        Assert.Null(parent.Parent);
        Assert.Contains("below itself", Assert.Single(Log));
    }

    [Fact]
    public void LookAt_turns_a_node_to_a_point_and_ignores_its_own_position()
    {
        var node = new Node { LocalPosition = new(1, 1, 1) };
        node.LookAt(new(5, 1, 1));
        Near(new(1, 0, 0), node.Forward);
        // No direction leads from a node to its own position, so the old turn must stay.
        node.LookAt(node.Position);
        Near(new(1, 0, 0), node.Forward);
    }

    [Fact]
    public void TurnBy_turns_about_the_axes_of_the_world_or_of_the_node()
    {
        var node = new Node { LocalEuler = new(0, 90, 0) };
        node.TurnBy(new(0, 90, 0), true);
        Near(new(0, 0, -1), node.Forward);
        node.LocalEuler = new(0, 0, 90);
        // The roll of 90 has put the node's x axis on the world's y axis, so this turn swings
        // forward from z to x.
        node.TurnBy(new(90, 0, 0), false);
        Near(new(1, 0, 0), node.Forward);
        node.LocalEuler = new(0, 0, 90);
        node.TurnBy(new(90, 0, 0), true);
        Near(new(0, -1, 0), node.Forward);
    }

    [Fact]
    public void A_node_scaled_to_zero_converts_points_to_zero_instead_of_nonsense()
    {
        var flat = new Node { LocalScale = default };
        // A parent of scale zero has no inverse, and dividing by it would give infinity or NaN,
        // which would fail these comparisons.
        var child = new Node("c", flat) { Position = new(1, 2, 3) };
        Assert.Equal(Vector3.Zero, child.Position);
        Assert.Equal(Vector3.Zero, flat.PointToLocal(new(1, 2, 3)));
    }
}
