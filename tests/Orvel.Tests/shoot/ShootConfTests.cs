/*
 * Feeds short XML texts to the projectile configuration and checks the values, defaults and log
 * entries that come out. Read puts a text in place and reloads the shared ShootConfMgr, and State
 * wraps attributes and parts into projectile 1 and returns its first state. The last tests cover
 * the spline behind curved motions and the check of its key times.
 */
namespace Orvel.Tests;

public sealed class ShootConfTests : CleanState
{
    /// <summary>
    /// The manager is one shared object, so an earlier result of this method shows the new rows
    /// after the next call. The name of the root element does not matter.
    /// </summary>
    static ShootConfMgr Read(string shoots)
    {
        FillConfig(("ShootConf", $"<Any>{shoots}</Any>"));
        ShootConfMgr.Instance().Reload();
        return ShootConfMgr.Instance();
    }

    static ShootStateConf State(string attributes, string parts = "") =>
        Read($"""<Shoot id="1"><State {attributes}>{parts}</State></Shoot>""").GetPro(1)!.arShootState[0];

    [Fact]
    public void A_value_that_the_text_of_a_projectile_omits_has_its_default()
    {
        var state = State(
            """id="3" effect="a" effect2="b" effectdir="2" """,
            """
            <Motion type="Line"/><AttackBox TimeRange="3"/><Raycast/><RepeatScriptCall params=""/><TimeEnd><Effect file="e"/><Audio event="s"/></TimeEnd>
            <HitPlayer><Action type="state" id="1"/></HitPlayer><HitPlayer/>
            """
        );
        Assert.Equal(3, state.id);
        Assert.Equal("a", state.eff.sFile);
        Assert.Equal("b", state.eff2.sFile);
        Assert.Equal(eShootDirType.speed_face, state.eff2.eDirType);
        Assert.Equal(1f, state.eff2.fScale);
        Assert.Equal(0.25f, state.fCollideRadius);
        Assert.Equal(0f, state.hitlag.fDuration);
        Assert.Equal(0f, state.hitlag.fTimeScale);
        Assert.False(state.hitlag.bTargetEnable);
        Assert.False(state.hitlag.bAttackerEnable);
        // The type is compared with its case: Line is not line and is therefore read as a curve,
        // whereas the next test gets a straight line from the lower-case word.
        Assert.True(state.motion is ShootMotionConf_LineCurve { bIsCurve: true });
        // A range without a comma is no range, so both ends are 0 and the 3 is dropped.
        Assert.Equal((0f, 0f), (state.arAttBox[0].fStartFrame, state.arAttBox[0].fEndFrame));
        Assert.Equal(
            (1f, true),
            (state.arRaycast[0].mRaycastConf.fMaxDist, state.arRaycast[0].mRaycastConf.bDoubleDirection)
        );
        Assert.Equal((0f, null), (state.fRepeatCallScriptInterval, state.RepeatCallScript.fps));
        Assert.Equal(
            (1f, 1f, null),
            (state.Action_TimeEnd!.arEffConf[0].fScale, state.Action_TimeEnd.mAudio.vol, state.Action_MotionFail)
        );
        // The second, empty HitPlayer neither removes the action of the first nor adds one.
        Assert.Equal("state", state.HitTrigger!.arAction.Single().sType);
    }

    [Fact]
    public void The_values_of_a_projectile_are_read_and_a_wrong_number_has_its_default()
    {
        Assert.Equal(1, State("""scale="big" """).eff.fScale);
        // Five frames are 0.1 s, so these texts count 50 frames to the second.
        Assert.Equal(0.1f, State("", """<HitLag DurationFrame="5"/>""").hitlag.fDuration);
        Assert.False(State("", """<Raycast doubledir="0"/>""").arRaycast[0].mRaycastConf.bDoubleDirection);
        Assert.True(State("", """<Motion type="line"/>""").motion is ShootMotionConf_LineCurve { bIsCurve: false });
    }

    [Fact]
    public void A_cluster_has_what_stands_in_the_clusters_inside_it_but_not_their_shakes()
    {
        var outer = State(
            "",
            """<TimeEnd><Raycast><Action type="destroy"/><CamShake Dir="0,1,0" Duration="1"/></Raycast><Action type="state" id="2"/></TimeEnd>"""
        ).Action_TimeEnd!;
        // The action of the inner Raycast comes first, since the order is that of the text. Its
        // shake is not handed on to the outer cluster.
        Assert.Equal(["destroy", "state"], outer.arAction.Select(static action => action.sType));
        Assert.Null(outer.mCamShake);
    }

    [Fact]
    public void A_fault_in_ShootConf_costs_only_its_own_projectile_or_value()
    {
        var all = Read(
            """<Shoot id="1" tag="first"/><Shoot id="x"/><Group><Shoot id="1" tag="second"/><Shoot/></Group><Shoot id="2"><State><Target/><AttackBox><Box HitPro="1.5"/></AttackBox></State></Shoot>"""
        );
        // The key 0 comes from ids that are missing or no number. The Shoot inside Group is read
        // as well, which is why its id 1 is reported as a duplicate, and the first one stays.
        Assert.Equal([0, 1, 2], all.mapConf.Keys.Order());
        Assert.Equal("first", all.GetPro(1)!.sTag);
        Assert.Contains(log.Errors, static line => line.Contains("shoot conf dup:1"));
        // The log names the projectile and the value, as a HitPro must be a whole number.
        // Projectile 2 is kept nonetheless.
        Assert.Contains(
            log.Errors,
            static line => line.Contains("ShootConf: <Shoot id=\"2\">") && line.Contains("1.5")
        );

        // The text is not closed and cannot be parsed, so the old rows have to stay. The first
        // argument is evaluated before the reload and thus holds the row from before it.
        Assert.Same(all.GetPro(1), Read("<Shoot id=\"9\">").GetPro(1));
        Assert.Contains(log.Errors, static line => line.Contains("ShootConf:"));
    }

    [Fact]
    public void No_attack_box_ever_has_the_id_of_another()
    {
        const string two = """<Shoot id="1"><State><AttackBox/><AttackBox/></State></Shoot>""";
        int[] Ids() => [.. Read(two).GetPro(1)!.arShootState[0].arAttBox.Select(static box => box.nUniqueID)];
        int[] before = Ids();
        // The text is read twice, and the numbering goes on across the reload: n and n + 1 are
        // followed by n + 2 and n + 3.
        Assert.Equal([before[0], before[0] + 1, before[0] + 2, before[0] + 3], [.. before, .. Ids()]);
    }

    [Fact]
    public void A_spline_goes_through_its_keys_and_is_at_the_first_one_when_it_is_over()
    {
        var spline = new SplineV3t();
        // A spline without keys gives zero, and one with a single key gives that key at any time.
        Assert.Equal(default, spline.GetPoint(1));
        spline.AddPointF(2, 0, 0, 10);
        Assert.Equal(new(2, 0, 0), spline.GetPoint(99));
        spline.AddPointV3T(new(4, 0, 0), 20);
        // Two keys are joined by a straight line: 15 lies half way between the times 10 and 20, so
        // x is half way between 2 and 4.
        Assert.Equal(new(3, 0, 0), spline.GetPoint(15));
        // The new key bends the first part too. The tangent at the second key becomes half of (4,
        // 6, 0) - (2, 0, 0), which is (1, 3, 0), while the one at the first key is half of (2, 0,
        // 0), which is (1, 0, 0).
        spline.AddPoint(new(4, 6, 0, 30));
        // Time 0 lies before the first key and gives that key. Time 30 is that of the last key but
        // already counts as over, so it gives the first key and not (4, 6, 0).
        Assert.Equal(
            (new Vector3(2, 0, 0), new Vector3(4, 0, 0), new Vector3(2, 0, 0)),
            (spline.GetPoint(0), spline.GetPoint(20), spline.GetPoint(30))
        );
        // Half way the tangents of 0.5 bend it by an eighth of their difference.
        Assert.Equal(new(3 + (1 - 1) / 8f, (0 - 3) / 8f, 0), spline.GetPoint(15));
    }

    [Fact]
    public void A_curve_whose_times_go_back_is_logged()
    {
        // Only the step from 10 to 5 goes back, and the curve is reported once.
        State("", """<Motion><pt f="0"/><pt f="10"/><pt f="5"/><pt f="20"/></Motion>""");
        Assert.Single(log.Errors, static line => line.Contains("ShootConf Curve Time Error: <Motion"));
    }
}
