/*
 * Builds force fields from small XML texts and measures what they do to the victim, who stands
 * five metres from the origin along z. Most tests go through Conf, which parses the text, and
 * Push, which runs one field for a second and returns what it added to the victim's accumulators.
 * Others use the ForceField component, which makes fields by itself while its node is active, and
 * watch the list of fields or the real movement over many frames.
 */
namespace Orvel.Tests;

public sealed class ForceFieldTests : ShootRange
{
    ForceFieldMgr Fields => fight.mForceFieldMgr!;

    /// <summary>
    /// How the victim would be moved in a step of a second. The parent stands at the origin and looks along x.
    /// </summary>
    Vector3 Push(in ForceFieldConf conf, PlayerObj? caster = null)
    {
        var parent = new Node("parent") { Euler = new(0, 90, 0) }.Add<SceneObj>();
        parent.SetFace(90);
        // The accumulators are cleared right before the update, so the result holds the share of
        // this field alone.
        Fields.CreateForceField(parent, conf, caster);
        (victim.mCharCtrl!._vMoveInFrameAccumulate, victim.mCharCtrl._vForceInFrameAccumulate) = (default, default);
        Fields.OnUpdate(1);
        Fields.OnUpdate(1); // the field pushes only once
        // The beginning of a frame removes the spent field. The list is then empty, and a test can
        // call Push repeatedly without one field disturbing the next.
        Fields.OnFrameBegin();
        Assert.Empty(Fields.lstFF);
        // Force counts a hundredfold, which keeps both kinds of push apart in one vector: a
        // strength of 2 gives 2 as movement and 200 as force.
        return victim.mCharCtrl._vMoveInFrameAccumulate + 100 * victim.mCharCtrl._vForceInFrameAccumulate;
    }

    /// <summary>
    /// An argument replaces all attributes of its element, not single ones. Whoever passes an area
    /// has to give the extends too.
    /// </summary>
    static ForceFieldConf Conf(string attributes, string area = "extends=\"9,9,9\"", string force = "strengthz=\"2\"")
    {
        var (doc, text) = (
            new System.Xml.XmlDocument(),
            $"<ForceField {attributes}><Area {area}/><Force {force}/></ForceField>"
        );
        doc.LoadXml(text);
        return ForceFieldConf.ParseXml(doc.DocumentElement!);
    }

    /// <summary>
    /// The parent looks along x and the victim stands along z. A push from the centre therefore
    /// shows in z and one by direction in x. A strength as small as 0.01 moves nothing.
    /// </summary>
    [Theory]
    [InlineData("strengthz=\"2\"", 0, 0, 2)] // away from the centre
    [InlineData("strengthz=\"-2\" strengthy=\"1\"", 0, 1, -2)]
    [InlineData("strengthz=\"2\" vector=\"direction\"", 2, 0, 0)]
    [InlineData("strengthz=\"2\" push=\"force\"", 0, 0, 200)]
    [InlineData("strengthz=\"0.01\"", 0, 0, 0)]
    public void A_force_field_pushes_by_its_strength_and_direction(string force, float x, float y, float z) =>
        Near(new(x, y, z), Push(Conf("", force: force)));

    /// <summary>
    /// Extends are half sizes in the parent's own axes. With an offset of (-4, 0, 1) the victim is
    /// 1 away in x and z, so 1.05 is enough. For the cylinder an offset of 2 makes the distance the
    /// root of 29, about 5.39, which is beyond 5.05. In the last case the cylinder begins 0.2 above
    /// the victim's position.
    /// </summary>
    [Theory]
    // The victim is five metres to the left of the parent.
    [InlineData("extends=\"5.05,0.1,0.1\"", true)]
    [InlineData("extends=\"4.9,9,9\"", false)]
    [InlineData("extends=\"1.05,0.1,1.05\" offset=\"-4,0,1\" attractcenter=\"0,0,0\"", true)]
    [InlineData("extends=\"5.05,0.1,0.1\" shape=\"cylinder\"", true)]
    [InlineData("extends=\"5.05,0.1,0.1\" shape=\"cylinder\" offset=\"0,0,2\"", false)]
    [InlineData("extends=\"5.05,1,0\" shape=\"cylinder\" offset=\"0,1.2,0\"", false)]
    public void A_force_field_pushes_only_inside_its_area(string area, bool inside) =>
        Assert.Equal(inside, Push(Conf("", area)) != default);

    [Fact]
    public void A_force_field_pushes_its_targets_and_invincible_characters_only_if_it_says_so()
    {
        // A field pushes its own caster too unless its target rules that out. The archer counts as
        // an enemy of the victim, so ally spares him and enemy does not.
        Assert.NotEqual(default, Push(Conf(""), victim));
        Assert.Equal(default, Push(Conf("target=\"AllNoSelf\""), victim));
        Assert.Equal(default, Push(Conf("target=\"ally\""), archer));
        Assert.NotEqual(default, Push(Conf("target=\"enemy\""), archer));
        Assert.NotEqual(default, Push(Conf("target=\"ally\""))); // a field without a caster pushes everybody

        victim.mUstateMgr!.mUstateAttr.bInvincipal = true;
        Assert.Equal(default, Push(Conf("")));
        Assert.NotEqual(default, Push(Conf("PushInvincipal=\"1\"")));
        // This flag outweighs PushInvincipal, which has just let the same field through.
        victim.mAttr!.bNoForceField = true;
        Assert.Equal(default, Push(Conf("PushInvincipal=\"1\"")));
    }

    [Fact]
    public void A_force_field_of_the_stage_pushes_all_the_time_or_once()
    {
        // The node stays inactive until the component has its configuration, so it is not switched
        // on without one.
        var node = new Node("wind") { Active = false };
        var wind = node.Add<ForceField>();
        wind.ffconf = Conf("");
        node.Active = true;
        for (int i = 0; i < 3; i++)
        {
            // A lasting field is made anew in each frame: the old one goes at the beginning and
            // one comes back with the update. The count must stay at one and not grow.
            Fields.OnFrameBegin();
            Fields.OnUpdate(0.02f);
            Assert.Single(Fields.lstFF);
        }
        node.Active = false;
        // The trigger is changed while the node is off, so that switching it on makes exactly one
        // field. That field is gone after the next frame begins.
        wind.eTrigger = ForceField.eTriggerTime.enable;
        Fields.OnFrameBegin();
        node.Active = true;
        Fields.OnUpdate(0.02f);
        Assert.Single(Fields.lstFF);
        Fields.OnFrameBegin();
        Fields.OnUpdate(0.02f);
        Assert.Empty(Fields.lstFF);
    }

    [Fact]
    public void A_force_field_does_not_lift_a_hovering_character()
    {
        // The victim gets a stand action that flies. The upward 6 is then ignored and only the 2
        // along z remains, although the same 6 lifts a standing victim.
        OwnActs(victim, """<Anm id="100"><SubAct TimeRange="0,50" MoveMode="fly"/></Anm>""");
        victim.SetAction(ActIds.Stand, ActOverride.Always);
        Near(new(0, 0, 2), Push(Conf("", force: "strengthz=\"2\" strengthy=\"6\"")));
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(1 / 20f)]
    public void A_strong_force_field_lifts_and_a_gentle_one_pulls_at_any_frame_rate(float delta)
    {
        var wind = new Node("wind").Add<ForceField>();
        wind.ffconf = Conf("", force: "strengthy=\"6\"");
        float top = 0;
        for (float time = 0; time < 1; time += delta)
        {
            Frames(1, delta);
            top = MathF.Max(top, victim.GetPos().Y);
        }
        // The range is wide because the height reached may vary a little with the frame rate, but
        // it must be a clear lift at both rates.
        Assert.InRange(top, 0.7f, 1.6f);

        wind.ffconf = Conf("", force: "strengthz=\"-0.5\" strengthy=\"0.5\"");
        // This second lets the victim come down again before its position is taken.
        Frames((int)(1 / delta), delta);
        Assert.Equal((int)ePlayerState.stand, victim.GetState());
        float from = victim.GetPos().Z;
        for (float time = 0; time < 1; time += delta)
        {
            Frames(1, delta);
            Assert.Equal((int)ePlayerState.stand, victim.GetState());
        }
        // A strength of -0.5 for one second draws the victim half a metre towards the field. The
        // upward 0.5 is too weak to lift it out of standing.
        Assert.Equal(from - 0.5f, victim.GetPos().Z, 0.05f);
    }

    [Fact]
    public void Developers_see_where_a_force_field_pushes()
    {
        var parent = new Node("parent") { Position = new(10, 0, 0), Euler = new(0, 90, 0) }.Add<SceneObj>();
        Fields.CreateForceField(parent, Conf("", "offset=\"0,0,5\" extends=\"1,1,2\""), null);
        BattleDebug.nShowDebug = 1;
        // The list of lines is shared, so older ones are removed before counting. A box has twelve
        // edges.
        DebugLines.All.Clear();
        BattleDebug.DrawGizmos();
        Assert.Equal(12, DebugLines.All.Count);
        // The parent looks along x, so offset and length along its z add to x: the centre is at 15
        // and the far side at 17.
        Near(new(10 + 5 + 2, 1, 1), DebugLines.All.Select(static line => line.To).Aggregate(Vector3.Max));
    }
}
