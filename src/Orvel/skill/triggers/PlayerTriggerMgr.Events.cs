/*
 * Fires a character's triggers when something happens in battle. Hits go through _NotifyHit with
 * the list that the numbered method passes; other events go through _Notify, which also compares
 * the type, because its lists hold several. Acts are looked up by _FindActNode. Apart from
 * CheckTriggerChangeAct, which just reports a replacement act, these paths end in _ProcTrigger,
 * where the cool-down is tested, ustates are added and the script is called.
 */
using static Orvel.ClientDef.ItemBattleTriggerType;

namespace Orvel;

// What happens to the character, and which triggers that fires. Firing may change the lists.
public sealed partial class PlayerTriggerMgr
{
    public void NotifyHit_1(PlayerHitResult result) => _NotifyHit(lstHitTrigger1, result, result.plTarget);

    public void NotifyHit_2(PlayerHitResult result) => _NotifyHit(lstHitTrigger2, result, result.plTarget);

    public void NotifyHit_3(PlayerHitResult result) => _NotifyHit(lstHitTrigger3, result, result.plTarget);

    public void NotifyBeHit_1(PlayerHitResult result) => _NotifyHit(lstBehitTrigger1, result, result.plAttacker);

    public void NotifyBeHit_2(PlayerHitResult result) => _NotifyHit(lstBehitTrigger2, result, result.plAttacker);

    public void NotifyBeHit_3(PlayerHitResult result) => _NotifyHit(lstBehitTrigger3, result, result.plAttacker);

    /// <summary>
    /// The other character is the target for the NotifyHit methods and the attacker for the
    /// NotifyBeHit ones; _ProcTrigger gives it the ustates whose targ is not 0.
    /// </summary>
    void _NotifyHit(List<PlayerTriggerNode> nodes, PlayerHitResult hit, PlayerObj? other)
    {
        if (!mPlayer.IsAlive())
            return;

        // A plain foreach over a List throws when firing changes that list. FindHeir lets the walk
        // go on with the node that took a removed one's place.
        foreach (var node in nodes.WalkWithHeirs(FindHeir))
            if (_FitsClass(node) && _FitsHit(node, hit))
                _ProcTrigger(node, hit, other);
    }

    /// <summary>
    /// Finds the trigger that has replaced a removed one. When a ustate is added again, its triggers are removed, and
    /// new ones take their place.
    /// </summary>
    static PlayerTriggerNode? FindHeir(List<PlayerTriggerNode> nodes, PlayerTriggerNode gone) =>
        FindIn(nodes, gone.conf.idx, gone.conf.attrtype);

    /// <summary>
    /// The type decides which number is compared: the nID of the HitPro, the idx of the skill or
    /// its skilltype. A hit that lacks these fits just an empty condition. Types without a case,
    /// such as TRIGGER_BEHIT_1, fit any hit.
    /// </summary>
    static bool _FitsHit(PlayerTriggerNode node, PlayerHitResult hit)
    {
        var conf = node.conf;
        switch ((ClientDef.ItemBattleTriggerType)node.nTType)
        {
            case TRIGGER_HIT_1 or TRIGGER_HIT_2 or TRIGGER_HIT_3:
                return conf.ConditionEmpty() || (hit.HitPro is { } pro && conf.CheckConditionInt(pro.nID));
            case TRIGGER_SKILLHIT_1 or TRIGGER_SKILLHIT_2 or TRIGGER_SKILLHIT_3:
                return conf.ConditionEmpty() || (hit.SkillItem is { } skill && conf.CheckConditionInt(skill.idx));
            case TRIGGER_SKILLCHAINHIT_1 or TRIGGER_SKILLCHAINHIT_2 or TRIGGER_SKILLCHAINHIT_3:
                return conf.ConditionEmpty()
                    || (hit.SkillItem?.skdetail is { } detail && conf.CheckConditionInt(detail.skilltype));
            // The entries of tcond are bit positions, and one match is enough: 3 tests the bit of
            // value 8. A null tcond fits nothing, unlike an empty condition above.
            case TRIGGER_SPECFLAGHIT_2 or TRIGGER_SPECFLAGHIT_3 or TRIGGER_SPECFLAGBEHIT_2 or TRIGGER_SPECFLAGBEHIT_3:
                foreach (int flag in conf.tcond ?? [])
                    if ((hit.nSpecFlag & (1 << flag)) != 0)
                        return true;
                return false;
        }
        return true;
    }

    /// <summary>Whether the trigger is for all act groups, or for the character's.</summary>
    bool _FitsClass(PlayerTriggerNode node) => node.conf.actcond == 0 || node.conf.actcond == mPlayer.AnimationGroup;

    public void NotifySkillStart(SkillItem skit) => _Notify(lstSkTrigger, TRIGGER_SKILLSTART, skit.idx, skit);

    public void NotifySkillChainStart(PlayerSkillChain chain) =>
        _Notify(lstSkTrigger, TRIGGER_SKILLCHAINSTART, chain.mChainType, chain.CurSkill);

    public void NotifySkillChainComplete(PlayerSkillChain chain) =>
        _Notify(lstSkTrigger, TRIGGER_SKILLCHAINCOMPLETE, chain.mChainType, chain.CurSkill);

    public void NotifyKill(PlayerObj plTarg) => _Notify(lstCommonTrigger, TRIGGER_KILL, null, plTarg);

    public void NotifyFocusIn(PlayerObj? plOther) => _Notify(lstCommonTrigger, TRIGGER_PLAYER_FOCUS_IN, null, plOther);

    public void NotifyFocusOut(PlayerObj? plOther) =>
        _Notify(lstCommonTrigger, TRIGGER_PLAYER_FOCUS_OUT, null, plOther);

    /// <summary>
    /// _Notify drops the events of a character that is not alive, so this must run while IsAlive is
    /// still true.
    /// </summary>
    public void NotifySelfDie() => _Notify(lstCommonTrigger, TRIGGER_PLAYER_DIE, null, null);

    public void NotifyEvent(int nEvent, int nParam) =>
        _Notify(lstCommonTrigger, (ClientDef.ItemBattleTriggerType)nEvent, nParam, null);

    /// <summary>
    /// Fires the triggers of this type. If the number is null, the numbers in their conditions are ignored.
    /// </summary>
    void _Notify(List<PlayerTriggerNode> nodes, ClientDef.ItemBattleTriggerType type, int? number, object? subject)
    {
        if (!mPlayer.IsAlive())
            return;

        foreach (var node in nodes.WalkWithHeirs(FindHeir))
        {
            bool fitsNumber = number == null || node.conf.CheckConditionInt(number.Value);
            if (node.nTType == (int)type && _FitsClass(node) && fitsNumber)
                _ProcTrigger(node, subject, null);
        }
    }

    /// <summary>Whether the character plays another act in place of this one.</summary>
    public bool CheckTriggerChangeAct(int nActParam, out int nActParam_out)
    {
        nActParam_out = 0;
        if (_FindActNode(nActParam, true) is not { } node)
            return false;

        // The parameter "a" holds the act to play instead; without it the act stays the same,
        // though the result is still true. The cool-down plays no part here.
        nActParam_out = node.fps.SafeI("a", nActParam);
        return true;
    }

    /// <summary>Fires the newest trigger of the act; false if there is none.</summary>
    public bool TriggerAct(int nActParam)
    {
        if (_FindActNode(nActParam, false) is not { } node)
            return false;

        // True means that a trigger was found; the cool-down or a failed draw may still keep it
        // from acting.
        _ProcTrigger(node, null, null);
        return true;
    }

    /// <summary>
    /// AddTriggerNode appends, so walking from the end meets the newest node first. TRIGGEROP_REACT
    /// marks the nodes that replace an act, and TriggerAct passes those over.
    /// </summary>
    PlayerTriggerNode? _FindActNode(int act, bool replaces)
    {
        if (!mPlayer.IsAlive())
            return null;

        for (int i = lstActTrigger.Count - 1; i >= 0; i--)
        {
            var node = lstActTrigger[i];
            bool isReplacement = node.conf.optype == (int)ClientDef.ItemBattleTriggerOP.TRIGGEROP_REACT;
            if (isReplacement == replaces && _FitsClass(node) && node.conf.CheckConditionInt(act))
                return node;
        }
        return null;
    }

    public void TriggerTrigger(PlayerTriggerNode node, object? subject) => _ProcTrigger(node, subject, null);

    /// <summary>
    /// Unless the trigger is cooling down, adds its ustates and calls its script, each with its own probability. The
    /// random numbers come from the battle's stream.
    /// </summary>
    void _ProcTrigger(PlayerTriggerNode node, object? subject, PlayerObj? other)
    {
        // Tested once per firing, so several ustates and the script can all take effect although
        // the first success starts the cool-down. If no draw succeeds, none starts, and the next
        // event tries again.
        if (node.cd_remain > 0)
            return;

        foreach (var us in node.us ?? [])
        {
            if (us == null)
                continue;

            // Drawn even for a probability of 1: the stream is shared, so leaving out a draw would
            // shift the later ones. With prob 0.3, a draw of 0.29 passes and 0.3 fails.
            float draw = GameUtils.GenRandomSync();
            BattleLog.LogDraw(draw, "PTrigger prob");
            if (draw >= us.prob)
                continue;

            // Comes before the target is checked, so a successful draw starts the cool-down even
            // if the other character is null or dead. Events from _Notify pass null for it.
            _BeginCoolDown(node);
            var target = us.targ != 0 ? other : mPlayer;
            if (target.IsAlive())
                target.mUstateMgr?.AddUstate(new(us.id, us.dur, us.str, 1, new() { caster = mPlayer }));
        }

        if (!soEvent.IsValid() || node.conf.opfunc == "")
            return;

        float prob = node.fps.SafeF("prob", 1);
        // Unlike the ustates above, a probability of 1 or more takes no number from the stream.
        if (prob < 1 && GameUtils.GenRandomSync() >= prob)
            return;

        _BeginCoolDown(node);
        soEvent.CallMember(
            node.conf.opfunc,
            subject != null
                ? ScriptUtils.GetParams3(mPlayer, node.fps, subject)
                : ScriptUtils.GetParams2(mPlayer, node.fps)
        );
    }

    static void _BeginCoolDown(PlayerTriggerNode node) => node.cd_remain = node.last_cd_max = node.conf.cd;
}
