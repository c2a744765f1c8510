/*
 * Drives a player's PlayerTriggerMgr with battle events and checks which triggers fire. The
 * constructor gives the script engine an ItemTrigger table whose Note function appends to a script
 * variable. Give builds a trigger from a configuration and registers it, a test then raises events
 * through the Notify methods, and Log returns what was noted and empties the variable. Tests that
 * need more than a note look at the ustates on a target, the manager's node lookup or the logged
 * errors instead.
 */
using static Orvel.ClientDef;

namespace Orvel.Tests;

public sealed class TriggerTests : UstateStage
{
    readonly PlayerTriggerMgr triggers;

    public TriggerTests()
    {
        // Note writes the trigger's "say" parameter, then "!" if the event handed over an object,
        // then a space. So "kill! " means that the event had an argument and "start " that it had
        // none.
        Assert.True(
            ScriptMgr.Instance.ScriptDoString(
                """
                log = ''
                ItemTrigger = {new = function() return {mt = ItemTrigger} end, Note = function(self, owner, fps, about) log = log .. fps:GetS('say') .. (about and '!' or '') .. ' ' end}
                """,
                out _
            )
        );
        // The field and the player share one manager, so a trigger that a ustate adds through the
        // player shows up in the same lists that the tests read.
        player.mTriggerMgr = triggers = new(player);
        Define("""<Ustate id="1"/><Ustate id="2"/><Ustate id="3"><BattleTrigger id="50" lvl="1"/></Ustate>""");
    }

    /// <summary>
    /// Reading also clears, so each call returns just what has fired since the one before. A test
    /// that skips a call finds the older notes in its next result.
    /// </summary>
    static string Log()
    {
        Assert.True(ScriptMgr.Instance.ScriptDoString("local said = log log = '' return said", out object? said));
        return (string)said!;
    }

    /// <summary>
    /// The default number is 1000 plus the type, which keeps triggers of different types from
    /// replacing each other. Two triggers of the same type need an explicit idx. Without a say text
    /// the node has no script function and leaves no note. The fixed value2 of 4 is what "v2" in a
    /// ustate text refers to.
    /// </summary>
    PlayerTriggerNode Give(
        ItemBattleTriggerType type,
        string say = "",
        string ustates = "",
        float cd = 0,
        int[]? cond = null,
        int idx = 0,
        int op = 0,
        int target = 0
    )
    {
        var node = PlayerTriggerMgr.NewTriggerNodeFromTriggerConf(
            new()
            {
                idx = idx != 0 ? idx : 1000 + (int)type,
                ttype = (int)type,
                opfunc = say == "" ? "" : "Note",
                opfps = "say=" + say,
                opustate = ustates,
                cd = cd,
                tcond = cond,
                optype = op,
                opustatetarget = target,
                value2 = 4,
            }
        )!;
        triggers.AddTriggerNode(node);
        return node;
    }

    [Theory]
    [InlineData("#TRIGGER_NOPE", "ttype=\"#TRIGGER_NOPE\"")]
    [InlineData("x7", "ttype=\"x7\"")]
    public void A_trigger_of_an_unknown_type_is_logged_and_skipped(string type, string complaint)
    {
        const string Header = "idx\tname\tattrtype\tlvl\tvalue1\tvalue2\tvalue3\tvalue4\tactcond\tttype\n";
        FillConfig(("ItemTriggerBattle", $"{Header}5\t\t7\t1\t\t\t\t\t\t{type}\n6\t\t7\t1\t\t\t\t\t\t#TRIGGER_KILL"));
        // Both rows take the same path. For row 5 the chain of lookup, node creation and
        // registration has to end without a node and without an exception, or row 6 would not be
        // reached.
        foreach (int idx in (int[])[5, 6])
            triggers.AddTriggerNode(
                PlayerTriggerMgr.NewTriggerNodeFromTriggerConf(
                    ItemTriggerConf.Instance.GetConfByItemAndLevel(idx, 7, 1)
                )
            );
        Assert.Equal((null, 6), (triggers.FindNodeByIdxAttr(5, 7), triggers.FindNodeByIdxAttr(6, 7)?.conf.idx));
        Assert.Contains($"ItemTriggerBattle line 2: {complaint}", Assert.Single(log.Errors));
    }

    [Fact]
    public void Every_event_fires_its_own_triggers_when_their_condition_fits()
    {
        Give(ItemBattleTriggerType.TRIGGER_START, "start", cond: [1]);
        Give(ItemBattleTriggerType.TRIGGER_KILL, "kill", cond: [9]);
        Give(ItemBattleTriggerType.TRIGGER_SKILLSTART, "skill", cond: [7]);
        Give(ItemBattleTriggerType.TRIGGER_SKILLCHAINSTART, "chain", cond: [2]);
        Give(ItemBattleTriggerType.TRIGGER_HIT_1, "pro", cond: [5]);
        Give(ItemBattleTriggerType.TRIGGER_SKILLHIT_1, "skillhit", cond: [7]);
        Give(ItemBattleTriggerType.TRIGGER_SKILLCHAINHIT_2, "slothit", cond: [2]);
        // The hit below has nSpecFlag 1 << 4 = 16, so bit 4 is set and bit 1 is clear, and the
        // trigger still fires.
        Give(ItemBattleTriggerType.TRIGGER_SPECFLAGHIT_3, "flag", cond: [1, 4]);
        Give(ItemBattleTriggerType.TRIGGER_BEHIT_1, "behit");
        // Because Log empties the notes, each expected text below covers its own action alone.
        string After(Action what)
        {
            what();
            return Log();
        }
        // The second argument decides here: 0 does not fit the condition 1 of the start trigger,
        // while the 1 of the next call does.
        Assert.Equal("", After(() => triggers.NotifyEvent(1, 0)));
        Assert.Equal("start ", After(() => triggers.NotifyEvent(1, 1)));
        Assert.Equal("kill! ", After(() => triggers.NotifyKill(player)));
        Assert.Equal(
            "skill! ",
            After(() =>
            {
                // Skill 7 fits the condition and skill 8 does not, so one note is expected from
                // two events.
                triggers.NotifySkillStart(new() { idx = 7 });
                triggers.NotifySkillStart(new() { idx = 8 });
            })
        );
        Assert.Equal(
            "chain ",
            After(() =>
            {
                // The completion of the same chain type must add nothing, since the trigger
                // belongs to the start.
                triggers.NotifySkillChainStart(new() { mChainType = 2 });
                triggers.NotifySkillChainComplete(new() { mChainType = 2 });
            })
        );
        // This one hit fits the conditions of all the hit triggers above: id 5 for "pro", skill 7
        // for "skillhit", skill type 2 for "slothit" and bit 4 for "flag". Which of them fires is
        // therefore decided by the number of the Notify method.
        var hit = new PlayerHitResult
        {
            HitPro = new() { nID = 5 },
            nSpecFlag = 1 << 4,
            SkillSS = new()
            {
                skit = new()
                {
                    idx = 7,
                    skdetail = new() { skilltype = 2 },
                },
            },
        };
        Assert.Equal("pro! skillhit! ", After(() => triggers.NotifyHit_1(hit)));
        Assert.Equal("slothit! ", After(() => triggers.NotifyHit_2(hit)));
        Assert.Equal("flag! ", After(() => triggers.NotifyHit_3(hit)));
        Assert.Equal("behit! ", After(() => triggers.NotifyBeHit_1(hit)));
        Assert.Equal(
            "",
            After(() =>
            {
                // A result without a hit id, skill or flag must pass through all three stages
                // without firing and without throwing.
                triggers.NotifyHit_1(new());
                triggers.NotifyHit_2(new());
                triggers.NotifyHit_3(new());
            })
        );
    }

    [Fact]
    public void A_trigger_adds_ustates_and_then_cools_down()
    {
        var victim = NewPlayer(2, 2);
        // The text holds three entries split at ";". "1,v2,1" takes its duration from value2,
        // which is 4, and gets the probability 1 because a fourth field is missing. "2,5" is too
        // short and becomes null but keeps its place in the array. "2,3,1,0" is valid with
        // probability 0, so it adds nothing.
        var node = Give(ItemBattleTriggerType.TRIGGER_HIT_2, ustates: "1,v2,1;2,5;2,3,1,0", cd: 5, target: 1);
        Assert.Equal(3, node.us!.Length);
        Assert.Equal(4f, node.us[0]!.dur);
        Assert.Equal(1f, node.us[0]!.prob);
        Assert.Null(node.us[1]);
        Assert.Equal(0f, node.us[2]!.prob);
        var hit = new PlayerHitResult { plTarget = victim };
        // The victim is emptied first, so ustate 1 can only come from this hit. Ustate 2 must stay
        // away, and so must any ustate on the player, as the target setting 1 points at the one
        // who was hit.
        bool Fires()
        {
            victim.mUstateMgr!.RemoveAll();
            triggers.NotifyHit_2(hit);
            return victim.mUstateMgr.UstateExist(1) && !victim.mUstateMgr.UstateExist(2) && Mgr.Count == 0;
        }
        Assert.True(Fires());
        // The cool down is 5 s. After 4.9 s the trigger is still blocked, and 0.2 s later, at 5.1
        // s, it is free. The blocked attempt in between must not start the cool down again, or the
        // last check would fail.
        triggers.DoUpdate(4.9f);
        Assert.False(Fires());
        triggers.DoUpdate(0.2f);
        Assert.True(Fires());
    }

    [Fact]
    public void A_trigger_replaces_the_act_that_is_about_to_begin()
    {
        // Both triggers have the same type and need numbers of their own to exist side by side.
        // The one with op 1 carries the replacing act in its parameter "a".
        Give(ItemBattleTriggerType.TRIGGER_ACT, cond: [200], idx: 1, op: 1).fps.Set("a", 205);
        Give(ItemBattleTriggerType.TRIGGER_ACT, "acted", cond: [200], idx: 2);
        // Tuple parts are evaluated from left to right, so act is read after the call has set it.
        // Without a fitting trigger the out value is 0.
        Assert.Equal((true, 205), (triggers.CheckTriggerChangeAct(200, out int act), act));
        Assert.Equal((false, 0), (triggers.CheckTriggerChangeAct(201, out act), act));
        // One single "acted " also shows that the two checks above ran no script function.
        Assert.Equal((true, false, "acted "), (triggers.TriggerAct(200), triggers.TriggerAct(201), Log()));
    }

    [Fact]
    public void A_newer_trigger_replaces_the_older_one_of_its_number()
    {
        Give(ItemBattleTriggerType.TRIGGER_KILL, "old", idx: 7);
        var newer = Give(ItemBattleTriggerType.TRIGGER_KILL, "new", idx: 7);
        // The attribute is 0 because Give sets none. Number and attribute together form the key.
        Assert.Same(newer, triggers.FindNodeByIdxAttr(7, 0));
    }

    [Fact]
    public void A_trigger_that_a_ustate_lends_outlives_a_refresh_and_ends_with_the_ustate()
    {
        // The columns are read by position here, as the header is a mere "h". The row has number
        // 50 and level 1, which the BattleTrigger of ustate 3 asks for, and type 13, which
        // NotifySelfDie fires below.
        FillConfig(
            (
                "ItemTriggerBattle",
                "h\n"
                    + string.Join('\t', 50, "lent", 1200, 1, 0, 0, 0, 0, 0, 13, "", 0, "Note", "say=lent", 0, "", 0, 1)
            )
        );
        Give(ItemBattleTriggerType.TRIGGER_KILL, "own", idx: 7);
        Add(3);
        // The refresh drops the player's own trigger 7 but keeps the lent one, which is marked
        // with the tag "us3" of its ustate.
        triggers.ClearTriggerList();
        Assert.Equal(
            (null, "us3"),
            (triggers.FindNodeByIdxAttr(7, 0), Assert.Single(triggers.GetTriggerListForUIDisplay()).sTag)
        );
        triggers.NotifySelfDie();
        Assert.Equal("lent ", Log());
        Mgr.Remove(3);
        Assert.Empty(triggers.GetTriggerListForUIDisplay());
    }

    [Fact]
    public void Events_that_fire_nothing_allocate_nothing()
    {
        Give(ItemBattleTriggerType.TRIGGER_HIT_1, "x", cond: [5]);
        Give(ItemBattleTriggerType.TRIGGER_SPECFLAGBEHIT_2, "x", cond: [5]);
        Give(ItemBattleTriggerType.TRIGGER_KILL, "x", cd: 99);
        // This kill fires the trigger and starts its cool down of 99 s. The measured loop lasts 50
        // * 0.02 = 1 s, so its kills are all refused, and the script call with its allocations
        // stays outside the measurement.
        triggers.NotifyKill(player);
        // The arguments are made before the measurement, so that their own allocations do not
        // count.
        var (hit, skill, chain) = (new PlayerHitResult { HitPro = new() }, new SkillItem(), new PlayerSkillChain());
        player.mTargetMgr = new(player);
        player.mTargetMgr.SetTarget(NewPlayer(2, 2));
        Assert.Equal(
            0,
            Vorn.Tests.Steady.Bytes(() =>
            {
                for (int i = 0; i < 50; i++)
                {
                    triggers.DoUpdate(0.02f);
                    triggers.NotifyHit_1(hit);
                    triggers.NotifyBeHit_2(hit);
                    triggers.NotifyKill(player);
                    triggers.NotifySkillStart(skill);
                    triggers.NotifySkillChainComplete(chain);
                    triggers.CheckTriggerChangeAct(200, out _);
                    player.mTargetMgr.DoUpdate(0.02f);
                    player.mTargetMgr.GetTargetByIndex_Wrap(i);
                }
            })
        );
    }

    [Fact]
    public void The_short_form_of_a_trigger_is_read_and_a_wrong_one_is_logged()
    {
        // The order is idx, attr, then the level after ";". If Parse returned null, the pattern
        // would fail and the zeros of default would make the assertion fail instead of throwing.
        Assert.Equal(
            (5, 3, 2.5f),
            BattleInstantAddTriggerParams.Parse("5,3;2.5") is { } short_
                ? (short_.idx, short_.attr, short_.lvl)
                : default
        );
        Assert.Null(BattleInstantAddTriggerParams.Parse("5,3"));
        Assert.Equal("tr conf error:5,3", Assert.Single(log.Errors));
    }
}
