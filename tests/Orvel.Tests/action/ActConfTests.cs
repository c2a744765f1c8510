/*
 * Checks how PlayerActConfMgr turns the XML texts of act groups into objects: defaults, malformed
 * values, caching and reloading. A test puts texts into the config folders with FillConfig, then
 * reads them through Acts, or does both with the helper Act. What the reader complains about
 * arrives in log. CleanState resets the static state around each test, so groups read in one test
 * do not reach the next.
 */
namespace Orvel.Tests;

public sealed class ActConfTests : CleanState
{
    static PlayerActConfMgr Acts => PlayerActConfMgr.Instance;

    /// <summary>
    /// Wraps the XML in a group 105 with a single act and returns that act. Call it once per test:
    /// the manager keeps a group it has read, so a second call would get the first act again.
    /// Single fails if the text yields no act or several.
    /// </summary>
    static PlayerActConf Act(string inside, string attributes = "id=\"200\"")
    {
        FillConfig(("105", $"<AnmType><Anm {attributes}>{inside}</Anm></AnmType>"));
        return Acts.PreloadActConf("105", true)!.mapActConf.Values.Single();
    }

    [Fact]
    public void An_act_group_is_read_once_and_logs_an_act_that_it_has_twice()
    {
        FillConfig(("105", """<AnmType><Anm id="110"><SubAct TimeRange="0,5"/></Anm><Anm id="110"/></AnmType>"""));
        var group = Acts.GetActGroup(105)!;
        Assert.Equal(105, group.nGroupID);
        // The first of the two acts is kept: the second has no SubAct, so there would be no
        // element 0.
        Assert.Equal(5, group.GetActConf(110)!.arSubAct[0].fEndFrame);
        Assert.Contains(log.Errors, line => line.Contains("Error@Act110,105 duplicate"));
        Assert.Same(group, Acts.PreloadActConf("105", true));
    }

    [Fact]
    public void A_broken_act_group_is_logged_and_does_not_exist()
    {
        // 106 is well-formed but has the wrong root element, while 107 breaks off inside a tag and
        // cannot be parsed.
        FillConfig(("106", "<Anm/>"), ("107", "<AnmType><Anm"));
        Assert.Null(Acts.GetActGroup(106));
        Assert.Null(Acts.GetActConf(107, 1));
        Assert.Contains(log.Errors, line => line.Contains("acts 107:"));
        Assert.Contains(log.Warnings, line => line.Contains("Act Not exist:107"));
    }

    [Fact]
    public void A_reload_replaces_only_the_act_groups_that_have_a_new_text()
    {
        FillConfig(("105", """<AnmType><Anm id="110"/></AnmType>"""));
        var group = Acts.GetActGroup(105)!;
        Acts.Reload();
        // The text is still the same, so the reload must keep the very same object, not just an
        // equal one.
        Assert.Same(group, Acts.GetActGroup(105));

        FillConfig(("105", """<AnmType><Anm id="120"/></AnmType>"""));
        Acts.Reload();
        Assert.Null(Acts.GetActConf(105, 110));
        Assert.NotNull(Acts.GetActConf(105, 120));
    }

    [Fact]
    public void A_malformed_attribute_of_an_act_is_logged_and_its_default_used()
    {
        var act = Act("""<SubAct/><Shoot ShootID="1"/><Bati/><AttackBox MaxHit="1"/><AttackBox MaxHit="x"/>""");
        // A missing MaxHit would be no error: the SubAct, Shoot and Bati here lack attributes too,
        // and yet the log has a single line, for the "x".
        Assert.Equal([1, 999], act.arAttackBox.Select(box => box.nMaxHitPlayerCount));
        Assert.Equal((1, 1), (act.arShootConf.Length, act.arBati.Length));
        Assert.Equal(
            """acts 105: <Anm id="200"><AttackBox> MaxHit="x" is no whole number, 999 is used""",
            Assert.Single(log.Errors)
        );
    }

    [Fact]
    public void Parts_of_an_act_have_the_defaults_that_authors_rely_on()
    {
        // The act is given no attributes at all, so even its id falls back to a default, 0.
        var act = Act(
            """
            <SubAct TimeRange="0,10" AnmFrame="12" MoveMode="fall"><Bounce BounceY="2"><Effect Effect="dust" FallSpeedLimit="9"/></Bounce>
              <AnmAlt AnmClip="b" AnmFrame="12,30,40" Condition="Move"/><ScriptCallStart module="pub" function="OnHit"/></SubAct>
            <SubAct TimeRange="5" StopOnEnd="0"/>
            """,
            ""
        );
        Assert.Equal((0, 1f, 0), (act.nID, act.fActSpeed, act.nSkillChain));
        var first = act.arSubAct[0];
        // One number in AnmFrame is the start, and the end stays open at 99999. Of three numbers
        // the first two count, so "12,30,40" gives 12 to 30.
        Assert.Equal((12f, 99999f), (first.mAnm.fAnmClipStartFrame, first.mAnm.fAnmClipEndFrame));
        Assert.Equal((12f, 30f), (first.arAnmAlt[0].fAnmClipStartFrame, first.arAnmAlt[0].fAnmClipEndFrame));
        Assert.Equal(ePlayerSubActMoveMode.grav_fly, first.eMoveMode);
        Assert.Equal(("dust", 9f), (first.mBounce!.arEff[0].sEffectPrefab, first.mBounce.arEff[0].fFallSpeedLimit));
        // The module "pub" becomes the prefix "RolePubAct", and a call without a frame of its own
        // gets 0.1.
        Assert.Equal(
            ("RolePubAct.OnHit", 0.1f),
            (first.mScriptCallStart!.func_path_prealloc, first.mScriptCallStart.frame)
        );
        Assert.True(first.bStopAtFrameEnd);
        // A TimeRange of one number is no range here, so "5" gives 0 to 0, not 0 to 5 or 5 to 5.
        Assert.Equal(
            (0f, 0f, false),
            (act.arSubAct[1].fStartFrame, act.arSubAct[1].fEndFrame, act.arSubAct[1].bStopAtFrameEnd)
        );
    }

    /// <summary>
    /// Without a range of its own, Input takes the 10 to 20 of the switch. A single number in
    /// InputTimeRange gives 0 to 0 and does not fall back to the switch, whereas a single number in
    /// the range of Hit is both start and end, so "3" gives 3 to 3. With no Input element, the
    /// input frames stay 0.
    /// </summary>
    [Theory]
    [InlineData("""<Input MoveKey="any"/>""", 10, 20, 0, 0)]
    [InlineData("""<Input InputTimeRange="5"/>""", 0, 0, 0, 0)]
    [InlineData("""<Hit TimeRange="3"/>""", 0, 0, 3, 3)]
    public void A_switch_takes_input_within_its_own_frames_unless_its_input_names_others(
        string inside,
        float start,
        float end,
        float hitFrom,
        float hitTo
    )
    {
        var way = Act($"""<StateSwitch TimeRange="10,20">{inside}</StateSwitch>""").arPlayerStateSwitch[0];
        Assert.Equal((start, end), (way.fInputStartFrame, way.fInputEndFrame));
        Assert.Equal((hitFrom, hitTo), (way.vrHitRange.v1, way.vrHitRange.v2));
    }

    [Fact]
    public void Each_kind_of_act_event_reads_its_own_attributes_and_defaults()
    {
        var act = Act(
            """
            <Invincipal TimeRange="5"/><Invincipal TimeRange="5,6"/><Bati TimeRange="5"/>
            <Shoot TargetType="nearest" TargetIndex="2"/><Shoot TargetType="owner" TargetIndex="2"/>
            <Ghost Style="AlphaColor" HidePart="WEAPON"/><Ghost/>
            <FreeMove SpeedMul="0.5"/><FreeMove SpeedMul="1,2,3"/>
            <ExitConf TimeRange="1,2,3" NoDestState="100,110"/>
            <UIEffect HideFromOther="1"/><PetSkill/><PostEffect/><Effect/><Aurora Target="AllNoSelf"/>
            <ForceField TimeRange="1,2"><Area shape="cylinder" offset="1,2,3"/></ForceField>
            """
        );
        // A single number in TimeRange drops an Invincipal, so only "5,6" is left, but a Bati with
        // the same fault stays, with the frames 0 to 0 and level 1.
        Assert.Equal((5f, 6f), (act.arInvincipal.Single().fStartFrame, act.arInvincipal[0].fEndFrame));
        Assert.Equal((0f, 0f, 1f), (act.arBati[0].fStartFrame, act.arBati[0].fEndFrame, act.arBati[0].fLevel));
        Assert.Equal(
            (eShootTargetTypeConf.target_select, 2),
            (act.arShootConf[0].eTargetType, act.arShootConf[0].nTargetSel)
        );
        // TargetIndex counts only for a target that is selected, as with "nearest"; for "owner" it
        // is ignored and stays 0.
        Assert.Equal((eShootTargetTypeConf.owner, 0), (act.arShootConf[1].eTargetType, act.arShootConf[1].nTargetSel));
        var (ghost, plainGhost) = (act.arGhostConf[0].gsp, act.arGhostConf[1].gsp);
        Assert.Equal(
            (PlayerGhost.STYLE.S_ALPHA_COLOR, PlayerGhost.HIDEPART.HP_WEAPON),
            ((PlayerGhost.STYLE)ghost.eStyle, (PlayerGhost.HIDEPART)ghost.eHide)
        );
        Assert.Equal(
            (PlayerGhost.STYLE.S_ALPHA_COLOR_TEX, PlayerGhost.HIDEPART.HP_NONE),
            ((PlayerGhost.STYLE)plainGhost.eStyle, (PlayerGhost.HIDEPART)plainGhost.eHide)
        );
        // One number in SpeedMul applies to both x and z, while three numbers are not accepted and
        // leave 0.
        Assert.Equal(
            (0.5f, 0.5f, 0f),
            (act.arFreeMove[0].fSpeedMulx, act.arFreeMove[0].fSpeedMulz, act.arFreeMove[1].fSpeedMulx)
        );
        var exit = act.arExitConf[0];
        // The third number of the range is ignored. The map of allowed states stays null when its
        // attribute is missing, so code that reads it must tell null from empty.
        Assert.Equal((2f, null), (exit.fEndFrame, exit.mapAllowStateParams));
        Assert.Equal([100, 110], exit.mapDisallowStateParams!.Order());
        Assert.Equal(0, act.arUIEffectConf[0].nHideFromOther);
        Assert.Equal(0, act.arPetSkillConf[0].fFrame);
        Assert.Equal(0, act.arPostEff[0].fFrame);
        // The default frame differs by kind: 0.1 for an Effect, but 0 for PetSkill, PostEffect and
        // Aurora.
        Assert.Equal(0.1f, act.arEffectConf[0].fFrame);
        Assert.Equal(0, act.arAuroraConf[0].fFrame);
        Assert.Equal(UstateAuroraTarget.allExceptSelf, act.arAuroraConf[0].eTarg);
        Assert.Equal(
            (eForceFieldShape.cylinder, new Vector3(1, 2, 3)),
            (act.arFFieldConf[0].ffconf.Area.nShape, act.arFFieldConf[0].ffconf.Area.vAttrCenter)
        );
    }

    [Fact]
    public void The_acts_of_all_npcs_can_be_read_ahead()
    {
        // The first line of the table is a heading. The ninth cell of the NPC's row, 201, names
        // its act group.
        FillConfig(
            ("RoleNPC", "head\n2010\t\t0\tclay\t\t\t\t\t201\t2010"),
            ("201", """<AnmType><Anm id="200"/></AnmType>""")
        );
        ScriptMgr.Instance.ScriptDoString("PlayerActConfMgr.Instance:LoadAllNPCs(false)", out _);
        // Takes the texts away again, so the act can be found only if the call from Lua has
        // already read it.
        FillConfig();
        Assert.NotNull(Acts.GetActConf(201, 200));
    }
}
