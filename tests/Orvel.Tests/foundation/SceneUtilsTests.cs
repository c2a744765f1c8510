/*
 * Checks the GameUtils helpers that work on the scene: finding nodes and components, setting
 * layers and activity, moving, tweening, estimating particles and opening web pages. Most tests
 * share a small tree, A with B below it and C below B, plus an inactive second C directly below A.
 * The test framework creates the class anew for each test, so changes to the tree do not carry
 * over. Time passes only through engine.Step.
 */
namespace Orvel.Tests;

public class SceneUtilsTests : CleanState
{
    readonly Node a;
    readonly Node b;
    readonly Node c;
    readonly Node hidden;

    public SceneUtilsTests()
    {
        a = new("A");
        b = new("B", a);
        c = new("C", b);
        // Shares the name C with the deeper node, so that searches have to choose between the two.
        hidden = new("C", a) { Active = false };
    }

    [Fact]
    public void Nodes_and_components_are_found_by_name_path_and_class()
    {
        var group = c.Add<CanvasGroup>();
        var other = hidden.Add<CanvasGroup>();
        // The C below B is found, although the inactive one lies nearer to A.
        Assert.Same(c, GameUtils.FindChildRecursive(a, "C"));
        Assert.Same(a, GameUtils.FindChildRecursive(a, "A"));
        Assert.Same(group, GameUtils.GetComponentInChild(a, "B/C", "CanvasGroup"));
        Assert.Same(group, GameUtils.GetComponentInChild<CanvasGroup>(a, "B/C"));
        Assert.Same(group, GameUtils.GetComponent(group, "CanvasGroup"));
        Assert.Same(group, GameUtils.FindComponentInChild(a, "CanvasGroup"));
        // The search begins above c, so the group on c itself does not count.
        Assert.Null(GameUtils.GetComponentInParent(c, "CanvasGroup"));
        // The last argument decides whether inactive nodes are searched as well.
        Assert.Equal([group, other], GameUtils.GetComponentsInChildren(a, "CanvasGroup", true)!);
        Assert.Equal([group], GameUtils.GetComponentsInChildren(a, "CanvasGroup", false)!);
        // An object that is not part of a scene gives an empty list, but an unknown class gives
        // null.
        Assert.Equal([], GameUtils.GetComponentsInChildren("text", "CanvasGroup", true)!);
        Assert.Null(GameUtils.GetComponentsInChildren(a, "NoSuchClass", true));
        // A relative path leaves out its starting node and is empty when the target is not below
        // it; the path from the root includes the root.
        Assert.Equal(
            ["B/C", "", "A/B/C"],
            [
                GameUtils.GetTransformRelativePath(a, c),
                GameUtils.GetTransformRelativePath(c, a),
                GameUtils.GetComponentPathFromRoot(group),
            ]
        );
        Assert.Null(GameUtils.AddComponent(a, "NoSuchClass"));
        Assert.IsType<CanvasGroup>(GameUtils.AddComponent(a, "CanvasGroup"));
        Engine.DestroyNow(c);
        // The variable still refers to the destroyed node, and the lookup must answer null instead
        // of the old component.
        Assert.Null(GameUtils.GetComponent(c, "CanvasGroup"));
    }

    [Fact]
    public void Layer_and_activity_are_set_for_a_whole_tree()
    {
        GameUtils.SetLayerRecursive(a, 4);
        GameUtils.SetActiveRecursive(a, false);
        Assert.Equal(4, c.Layer);
        Assert.False(c.Active);
        Assert.False(a.Active);
        GameUtils.SetActiveRecursive(a, true);
        // The call sets each node's own flag, so a node that was inactive before does not return
        // to that state.
        Assert.True(hidden.Active);
    }

    [Fact]
    public void A_node_moves_without_its_children()
    {
        a.LocalScale = new(2, 1, 1);
        GameUtils.MoveParentOnlyByLocalPos(a, Vector3.UnitX);
        Assert.Equal(1, a.LocalPosition.X);
        Assert.Equal(-2, b.LocalPosition.X); // back by the offset times the scale
        // Just the direct children are moved back; c follows its parent b.
        Assert.Equal(0, c.LocalPosition.X);
    }

    [Fact]
    public void The_most_particles_of_a_system_are_estimated()
    {
        var system = a.Add<Particles>();
        system.RateOverTime = 10;
        system.StartLifetime = 2;
        system.MaxCount = 1000;
        system.Bursts.Add(new() { Count = 5 });
        int Estimate() => GameUtils.EstimateParticleSystemMaxParticle(system);
        // 10 per second for 2 seconds makes 20, and the burst adds 5. MaxCount caps the sum at 20
        // further down.
        Assert.Equal(25, Estimate());
        system.MaxCount = 20;
        Assert.Equal(20, Estimate());
        system.MaxCount = 1000;
        system.RateOverDistance = 1;
        // Particles by distance have no bound that could be worked out, so MaxCount itself is the
        // estimate.
        Assert.Equal(1000, Estimate());
        system.Emitting = false;
        Assert.Equal(0, Estimate());
    }

    [Fact]
    public void A_parabolic_tween_reaches_its_offset_half_way()
    {
        GameUtils.BeginTweenPositionPara(a, 1, new(10, 0, 0), new(0, 4, 0), false);
        engine.Step(0.25f);
        // At a quarter of the time x is 10 * 0.25 = 2.5, and the height is 4 * 4 * 0.25 * 0.75 =
        // 3. The full 4 is reached at half time.
        Assert.Equal(new(2.5f, 3, 0), a.LocalPosition);
        engine.Step(0.25f);
        Assert.Equal(new(5, 4, 0), a.LocalPosition);
        // A duration of 0 puts the node at its target at once, without a step of the engine, and
        // leaves no running tween.
        var tween = GameUtils.BeginTweenPositionPara(a, 0, Vector3.One, default, true);
        Assert.Equal((Vector3.One, false), (a.Position, tween.Active));
    }

    [Fact]
    public void Only_web_pages_are_opened()
    {
        // The blank in the first address is escaped before it is opened; the other three are
        // refused with one error each.
        foreach (string? url in new[] { "https://example.com/a b", "file:///etc/passwd", "rm -rf", "javascript:x" })
            GameUtils.OpenURL(url);
        Assert.Equal(["https://example.com/a%20b"], ((NullPlatform)engine.Platform).Opened);
        Assert.Equal(3, log.Errors.Count);
    }
}
