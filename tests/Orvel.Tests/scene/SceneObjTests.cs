/*
 * Takes a crate that is described in XML through its tags, states and hit rules, without a stage.
 * Make builds the node and its owner, SetState changes the state, and OnUpdateLogic moves the time
 * of that state on by one frame.
 */
namespace Orvel.Tests;

public class SceneObjTests : Arena
{
    /// <summary>
    /// Two entries share the id 12. The first one counts, as the tag "wood" is found.
    /// </summary>
    const string Crate = """
        <Root><SceneObj id="12" tag="crate,wood"><HitConf CanBeHit="1" MissProb="0.5"/>
          <State id="1" HPRange="0.5,1"><OnEnter><Action type="activate" content="smoke"/></OnEnter>
            <OnTime time="0"><Action type="deactivate" content="glow"/></OnTime><OnTime time="0.1"><Action type="anything"/><Action type="destroy"/></OnTime></State>
          <State id="2" HPRange="1"><OnExit><Action type="activate" content="glow"/></OnExit></State>
        </SceneObj><SceneObj id="12" tag="other"/></Root>
        """;

    public SceneObjTests()
        : base(("SceneObjConf", Crate)) { }

    /// <summary>
    /// The order of the children matters: the tests reach the glow as child 0 and the smoke as
    /// child 1. Both begin inactive, so an activation can be seen.
    /// </summary>
    SceneObj Make(int kind)
    {
        var node = new Node("crate");
        new Node("glow", node).Active = false;
        new Node("smoke", node).Active = false;
        var made = node.Add<SceneObj>();
        made.mOwner = new NPCSceneObj(kind, Role(5), null, mode);
        made.mOwner.mParamEx.bShowUIInfo = false;
        made.InitComponents();
        return made;
    }

    [Fact]
    public void The_tags_and_HP_ranges_of_a_scene_object_are_read()
    {
        var crate = Make(12);
        Assert.True(crate.CheckTag("wood"));
        // The range "1" of the second state names no upper end, which is read as 0.
        Assert.Equal(
            (0.5f, 1f, 0f),
            (
                crate.mConf!.arStateConf[0].fHPRatioMin,
                crate.mConf.arStateConf[0].fHPRatioMax,
                crate.mConf.arStateConf[1].fHPRatioMax
            )
        );
    }

    [Fact]
    public void The_states_of_a_scene_object_run_their_actions_at_their_time()
    {
        var crate = Make(12);
        Assert.True(crate.SetState(2));
        var glow = crate.Node.Child(0);
        Assert.True(crate.SetState(1)); // leaving state 2 activates the glow, entering state 1 the smoke
        Assert.True(glow.Active && crate.Node.Child(1).Active);
        crate.OnUpdateLogic(Frame);
        Assert.False(glow.Active);
        Assert.True(crate.SetState(1)); // already in this state, so nothing happens
        Assert.False(glow.Active);
        // With the frame above this passes 0.1 seconds. The unknown action "anything" does not
        // keep the destroy after it from running.
        for (int i = 0; i < 6; i++)
            crate.OnUpdateLogic(Frame);
        Assert.False(crate.Node.Active);
    }

    [Fact]
    public void A_scene_object_can_be_hit_by_all_except_the_team_that_it_spares()
    {
        var crate = Make(12);
        var hero = Hero();
        Assert.True(crate.CanBeHitBy(hero));
        // The XML names no team, yet team 2 is spared.
        hero.SetTeam(2, false);
        Assert.False(crate.CanBeHitBy(hero));
        Assert.False(crate.CanBeHitBy(null));
    }

    [Fact]
    public void A_scene_object_leaves_the_scene_with_an_unknown_state()
    {
        var crate = Make(12);
        Assert.False(crate.SetState(9));
        Assert.False(crate.Node.Active);
    }

    [Fact]
    public void A_scene_object_of_an_unknown_kind_cannot_be_hit_and_is_logged()
    {
        // No entry has the id 99, so the object is made without its settings and the error names
        // the id.
        var thing = Make(99);
        Assert.False(thing.CanBeHitBy(Hero()));
        Assert.False(thing.CheckTag("wood"));
        Assert.Contains(log.Errors, line => line.Contains("99"));
    }
}
