/*
 * Each test gives a component its settings, steps the engine by known amounts of time and checks
 * the place, scale, angle or drawing order that results. Most components work only when a frame
 * runs, so a check without a step before it would see the old state. Expected values follow from
 * the settings and the length of the steps, which is why some tests call engine.Step directly
 * instead of Pass. Rows supplies the two path tests with lists whose rows have a child to turn and
 * stretch.
 */
namespace Orvel.Tests;

/// <summary>Widgets that move, scale and sort themselves.</summary>
public class MotionTests : TouchStage
{
    [Fact]
    public void A_button_gives_way_and_springs_back()
    {
        var button = Widget<UIButtonScaleCurve>();
        float Scale() => MathF.Round(button.Node.LocalScale.X, 3);
        Touch(0, 0, 0);
        Hold(0.2f);
        Assert.Equal(0.9f, Scale());
        // On release the button first swings past its full size, to 1.04, and a tenth of a second
        // later rests at exactly 1.
        Lift(0.14f);
        Assert.Equal(1.04f, Scale());
        Pass(0.1f);
        Assert.Equal((1, false), (Scale(), button.bAnimating));
        button.Active = false;
        Touch(0, 0);
        Assert.Equal((1, false), (Scale(), button.bAnimating));
    }

    /// <summary>
    /// A lift at 48 counts and one at 52 does not, so the edge at full size lies between them. At
    /// scale 0.9 it is at most 46.8, which puts the finger at 48 off the shrunken button, and the
    /// click must count all the same. The second case is the same at double size.
    /// </summary>
    [Theory]
    [InlineData(1, 48, 1)]
    [InlineData(2, 96, 1)]
    [InlineData(1, 52, 0)]
    public void A_click_near_the_edge_counts_although_the_button_gave_way(float ownScale, float lifted, int expected)
    {
        int clicks = 0;
        var button = Widget<Button>();
        button.Clicked.Add(_ => clicks++);
        button.Node.LocalScale = new(ownScale);
        button.Node.Add<UIButtonScaleCurve>();
        Hold(0.2f, ownScale * 48);
        Touch(lifted, 0);
        Lift();
        Assert.Equal(expected, clicks);
    }

    [Fact]
    public void An_eased_move_halves_its_way_and_reports_its_arrival()
    {
        var mover = new Node("Mover").Add<UISmoothMove>();
        mover.goEvent = heard.Node;
        mover.sFinishMoveFunc = "Ended";
        Assert.False(mover.Active);
        mover.BeginMove(new(64, 0, 0));
        engine.Step(0.05f);
        Assert.Equal(0, mover.Node.LocalPosition.X);
        // A factor of 10 over 0.05 seconds covers half of the remaining way: 0 to 32, then to 48.
        mover.fEaseOutFactor = 10;
        engine.Step(0.05f);
        engine.Step(0); // a frame without time must not lose the object
        engine.Step(0.05f);
        Assert.Equal(48, mover.Node.LocalPosition.X, 3);
        Pass(0.5f);
        // Halving alone would never arrive, so the last bit must be closed by a jump to the exact
        // target. Only then does the mover switch itself off and report.
        Assert.Equal(64, mover.Node.LocalPosition.X);
        Assert.False(mover.Active);
        Assert.Equal("Ended", heard.Take());
        Assert.Equal(0f, mover.fDistToDest);
        // With this factor even a step of 0.01 seconds would ask for five times the way; the node
        // must stop at its target and not shoot past it.
        mover.fEaseOutFactor = 500;
        mover.BeginMove(Vector3.Zero);
        Pass(0.1f);
        Assert.Equal(Vector3.Zero, mover.Node.LocalPosition);
    }

    [Fact]
    public void A_tilt_moves_a_node_within_its_bounds()
    {
        var tilt = new Node("Tilt").Add<UIGyroControlledPosition>();
        new Node("min", tilt.Node) { LocalPosition = new(-10, -4, 0), LocalEuler = new(-6, 0, 0) };
        new Node("max", tilt.Node) { LocalPosition = new(10, 4, 0), LocalEuler = new(6, 0, 0) };
        // The bounds are read from the children named min and max, so both must exist before this
        // call.
        tilt.AutoFillAnimationCurveWithMinMaxCamera();
        tilt.trNode = new("Node") { LocalPosition = new(100, 0, 0) };
        tilt.vOriLocalPos = tilt.trNode.LocalPosition;
        // The -3 is cut to -1 and gives the full offset to the left, 100 - 10 = 90. The 1 is
        // within range and gives the upper bound, 4, and the tilt of 6 degrees.
        tilt.vGyroRotAccumulate = new(-3, 1);
        engine.Step(0.05f);
        Assert.Equal((new(-1, 1), new(90, 4, 0)), (tilt.vGyroRotAccumulate, tilt.trNode.LocalPosition));
        Assert.Equal(6, tilt.trNode.LocalEuler.X, 3);
    }

    /// <summary>
    /// The template carries a child named link, so each copy has one too. The holder is switched on
    /// only when template and list are both in place.
    /// </summary>
    UIList Rows(int count)
    {
        var holder = new Node("Rows", canvas) { Active = false };
        new Node("link", Make<UIListItem>("Row", holder).Node);
        var list = holder.Add<UIList>();
        holder.Active = true;
        list.Duplicate(count);
        return list;
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 3)]
    public void Dots_lie_along_their_path(int count, int expected)
    {
        var path = new Node("Path") { Active = false }.Add<UIDotPath>();
        path.lstDot = Rows(5);
        path.nCount = count;
        path.vStart = new(0, 0, 0);
        path.vMiddle = new(100, 100, 0);
        path.vEnd = new(200, 200, 0);
        path.Node.Active = true;
        engine.Step(0.05f);
        Assert.Equal(expected, path.lstDot.ActiveCount);
        // A path of one dot shows nothing, so there is no second dot to examine.
        if (path.lstDot.At(1)?.Node is not { } middle)
            return;

        Assert.Equal((path.vMiddle, new(0.6f, 1.5f, 1)), (middle.LocalPosition, middle.LocalScale));
        // The way rises at 45 degrees and the dot's upright axis points along it: 45 - 90 = -45,
        // which reads as 315.
        Assert.Equal(315, middle.LocalEuler.Z, 2);
    }

    [Fact]
    public void Rows_repeat_a_pattern_and_point_at_the_next_one()
    {
        var path = new Node("Path").Add<UIPosPathForItem>();
        path.m_ListItem = Rows(8);
        path.m_PathName = new("link");
        path.m_PositionParent = new("Places") { LocalPosition = new(-7, 0, 0) };
        for (int i = 0; i < 3; i++)
            new Node("p", path.m_PositionParent) { LocalPosition = new(i, i * 2, 0) };
        path.ShowPosForItem();
        // Three places serve eight rows. Each round starts 3.5 further right than the last, at -7,
        // -3.5 and 0, and the final round stops after two rows.
        Assert.Equal(
            [-7, -6, -5, -3.5f, -2.5f, -1.5f, 0, 1],
            path.m_ListItem.lstItems.Select(row => MathF.Round(row.Node.Position.X, 3))
        );
        var first = path.m_ListItem.At(0)!.Node;
        // The link is stretched to the distance to the next row divided by 300 and turned to face
        // it; places rise by 2 for each 1 to the right.
        var way = path.m_ListItem.At(1)!.Node.LocalPosition - first.LocalPosition;
        Assert.Equal(way.Length() / 300, first.Find("link")!.LocalScale.X, 3);
        Assert.Equal(MathF.Atan2(2, 1) * Num.RadToDeg, first.Find("link")!.LocalEuler.Z, 2);
        // A single row has no next one to point at and must still be put in its place.
        path.m_ListItem.Duplicate(1);
        path.ShowPosForItem();
        Assert.Equal(-7, path.m_ListItem.At(0)!.Node.Position.X);
    }

    [Fact]
    public void An_object_is_drawn_at_its_distance_from_a_panel()
    {
        var panel = Make<Canvas>("Panel", canvas);
        panel.OwnOrder = true;
        panel.Order = 300;
        var group = new Node("Group").Add<UIObjRenderQueueAssign>();
        group.cvsRef = panel;
        group.nDelta = 2;
        engine.Step(0.05f);
        // The panel's 300 plus the distance of 2. The test adds no DrawGroup, so the component has
        // to provide it.
        Assert.Equal(302, group.Node.Get<DrawGroup>()!.Order);
    }

    [Fact]
    public void The_queue_of_a_renderer_is_set_on_a_material_of_its_own()
    {
        var shared = new Material((Shader?)null);
        var renderer = new Node("Thing").Add<MeshRenderer>();
        renderer.Shared = shared;
        renderer.Node.Add<RenderQueueSetting>().nDelta = 5;
        engine.Step(0.05f);
        Assert.Equal(3005, renderer.Own!.Queue);
        // The shared material must stay as it was, because other renderers may be drawn with it.
        Assert.NotEqual(3005, shared.Queue);

        var all = renderer.Node.Add<ChildrenRenderQueueAssign>();
        all.mType = ChildrenRenderQueueAssign.eType.relative;
        all.nValue = 7;
        engine.Step(0.05f);
        // The second component takes over: the own material's queue goes to 0, with neither the 5
        // nor the 7 left in it.
        Assert.Equal(0, renderer.Own.Queue);
    }
}
