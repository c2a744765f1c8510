/*
 * Checks the state that a scene entity keeps: its team, facing, variables, script object,
 * countdowns and the section it was last in. Most tests make an entity with At and compare its
 * state after a few calls. The section test also needs a battle whose scene holds a Square, since
 * the entity looks for its sections through the current game mode. There each call works from the
 * section and position that earlier calls left behind, so the order of the steps matters.
 */
namespace Orvel.Tests;

public class EntityTests : CleanState
{
    /// <summary>A square of ten by ten around the middle.</summary>
    sealed class Square : SceneSectionZone
    {
        /// <summary>
        /// The radius is ignored and the border is outside: a centre at x = 5 does not count as in
        /// the zone.
        /// </summary>
        public override bool CheckCircleInZone2D(float x, float z, float radius) =>
            MathF.Abs(x) < 5 && MathF.Abs(z) < 5;

        public override bool ClampPosInside(
            float xold,
            float zold,
            float x,
            float z,
            float radius,
            out float xnew,
            out float znew
        )
        {
            // As with polygons, a move that begins outside is not brought back in.
            bool known = CheckCircleInZone2D(xold, zold, 0);
            (xnew, znew) = known
                ? (Math.Clamp(x, -5 + radius, 5 - radius), Math.Clamp(z, -5 + radius, 5 - radius))
                : (x, z);
            return known;
        }
    }

    static GameSceneEntity At(float x, float z) =>
        new Node("entity") { Position = new(x, 0, z) }.Add<GameSceneEntity>();

    [Fact]
    public void An_entity_remembers_the_team_that_it_had_before_a_passing_one()
    {
        var one = At(0, 0);
        one.SetTeam(1, false);
        one.SetTeam(2, true);
        // The flag marks the second team as a passing one, so it becomes the current team while
        // nTeamOri stays at 1.
        Assert.Equal((2, 1), (one.GetTeam(), one.nTeamOri));
    }

    [Fact]
    public void An_entity_can_turn_its_face_to_another()
    {
        var one = At(0, 0);
        Assert.False(one.SetFaceToEntity(null));
        Assert.True(one.SetFaceToEntity(At(3, 0)));
        // Faces are in degrees, and 90 looks along positive X.
        Assert.Equal(90, one.GetFace(), 0.001);
        Assert.Equal(1, one.GetFaceVector().X, 0.001);
    }

    [Fact]
    public void A_variable_of_an_entity_has_its_last_value()
    {
        var one = At(0, 0);
        Assert.Null(one.GetVar("hp"));
        one.SetVar("hp", 5);
        one.SetVar("hp", 6);
        Assert.Equal(6, one.mFps.GetI("hp", 0));
    }

    [Fact]
    public void The_constructor_of_an_entitys_script_can_delay_a_call_and_a_missing_class_leaves_no_script()
    {
        var one = At(0, 0);
        // The constructor already uses one.mScrObj, so that field has to be set before the
        // script's new function runs. Otherwise the delayed call would fail on a nil value.
        ScriptMgr.Instance.ScriptDoString(
            "Eager = {new = function(one) one.mScrObj:DelayCall(0, 'Later', one) return {mt = Eager} end, Later = function(self, one) one:SetVar('hp', 7) end}",
            out _
        );
        one._CreateScriptObject("Eager");
        one.mScrObj!.Update(0.1f);
        one.mScrObj.Update(0.1f);
        Assert.Equal(7, one.mFps.GetI("hp", 0));

        // A failed creation must also clear the earlier script object, and a member call without
        // one gives null instead of failing.
        one._CreateScriptObject("NoSuchClass");
        Assert.Null(one.mScrObj);
        Assert.Null(one.ScriptCallMember("Anything", []));
    }

    [Fact]
    public void A_countdown_stops_once_it_is_over()
    {
        var one = At(0, 0);
        one.SetCountDown(7, 0.1f);
        one.SetCountDown(8, -1);
        one.mCountDown.DoUpdate(0.06f);
        Assert.Equal("7=0.04,8=-1,", one.mCountDown.GetDebugInfo());
        // The first of these updates takes 0.04 to -0.02 and the second leaves it there. A
        // countdown set to -1 does not run, and an unknown number reads as 0.
        for (int i = 0; i < 2; i++)
            one.mCountDown.DoUpdate(0.06f);
        Assert.Equal(-0.02f, one.GetCountDown(7), 0.0001f);
        Assert.Equal(-1, one.GetCountDown(8));
        Assert.Equal(0, one.GetCountDown(9));
    }

    [Fact]
    public void An_entity_that_has_left_its_section_is_put_back_if_it_may_be_pushed()
    {
        var one = At(4.9f, 0);
        one.ProcCollideWithSections(true, out bool collides); // without a battle there are no sections
        Assert.Equal((-1, false), (one.LastSceneSectionIndex, collides));

        var sections = new Node("sections").Add<SceneSections>();
        sections.lstSections.Add(new Node("s0").Add<Square>());
        GameContext.curGameMode = new Battle(null) { mGameScene = new GameScene(null) { mSections = sections } };
        one.ProcCollideWithSections(true, out _);
        Assert.Equal(0, one.LastSceneSectionIndex);

        one.SetPos(new(7, 1, 2));
        one.ProcCollideWithSections(true, out collides);
        Assert.True(collides);
        // The clamp brings x from 7 to 5 less the entity's radius of 0.05. The height is kept,
        // since zones only deal with x and z.
        Assert.Equal(new Vector3(4.95f, 1, 2), one.GetPos());

        one.vLastSceneSectionPos = new(5, 1, 2); // on the very edge
        one.SetPos(new(7, 1, 2));
        one.ProcCollideWithSections(true, out _);
        // The zone refuses this clamp because the old position is on its border, so the entity
        // goes back to the remembered position itself.
        Assert.Equal(new Vector3(5, 1, 2), one.GetPos());

        one.SetPos(new(7, 1, 2));
        one.ProcCollideWithSections(false, out collides);
        // Without leave to push, the entity stays where it is and its section is forgotten.
        Assert.Equal((-1, false, 7), (one.LastSceneSectionIndex, collides, one.GetPos().X));
    }
}
