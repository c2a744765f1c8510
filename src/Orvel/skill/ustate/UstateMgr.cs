namespace Orvel;

/// <summary>
/// Manages one character's ustates (unit states: buffs, stuns, shields and the like): adds, repeats, steps and ends
/// them, and sums what they change into <see cref="mUstateAttr"/>.
/// </summary>
public sealed partial class UstateMgr
{
    public readonly PlayerObj mPlayer;

    /// <summary>The warning bar over the character's head.</summary>
    public readonly PlayerUstateStatus mStatus = new();

    /// <summary>What all ustates add up to.</summary>
    public readonly PlayerUstateAttr mUstateAttr = new();

    /// <summary>At most one of each id. Those that change resistances stand first.</summary>
    readonly List<Ustate> lstUstate = [];

    public UstateMgr(PlayerObj player)
    {
        mPlayer = player;
        mUstateAttr.arResist = new PlayerUstateResistance[UstateConfigMgr.TagCount];
        for (int i = 0; i < mUstateAttr.arResist.Length; i++)
            mUstateAttr.arResist[i].lMask = UstateConfigMgr.TagMaskByIndex(i);
        mUstateAttr.SetZero();
    }

    public int Count => lstUstate.Count;

    public Ustate? At(int nIndex) => (uint)nIndex < (uint)Count ? lstUstate[nIndex] : null;

    public bool UstateExist(int id) => _IndexOf(id) >= 0;

    /// <summary>Null when the character has no ustate of that id.</summary>
    public Ustate? Find(int id) => At(_IndexOf(id));

    int _IndexOf(int id)
    {
        for (int i = 0; i < lstUstate.Count; i++)
            if (lstUstate[i].idx == id)
                return i;
        return -1;
    }

    /// <summary>
    /// The first ustate that has one of these tags; see <see cref="UstateConfigMgr.TagMaskByTagName"/>.
    /// </summary>
    public Ustate? FindByTagMask(long tagmask)
    {
        for (int i = 0; i < lstUstate.Count; i++)
            if ((lstUstate[i].mConfig.nTagMask & tagmask) != 0)
                return lstUstate[i];
        return null;
    }

    public List<Ustate> FindAllByTagMask(long tagmask) => lstUstate.FindAll(us => (us.mConfig.nTagMask & tagmask) != 0);

    /// <summary>
    /// Adds a ustate for this many seconds, with a strength and a number of stacks. The caster is a character or null;
    /// the parameters are a text, a set, a table or null. Returns the same as <see cref="AddUstateByUstateConf"/>.
    /// </summary>
    public Ustate? AddUstate(int id, float dur, float str, float overlap, object? ocaster, object? oFps)
    {
        var caster = ocaster as PlayerObj;
        var skill = caster.IsAlive() ? caster.mBattleSkills?.mLastSkill : null;
        var source = SkillStartSrcSt.CreateFromPlayerAndSkit(caster, skill);
        return AddUstate(
            new UstateStartParam(
                id,
                dur,
                str,
                (int)MathF.Round(overlap),
                source,
                FunctionParamSet.AutoConvertFrom(oFps)
            )
        );
    }

    public Ustate? AddUstate(UstateStartParam ussp) =>
        AddUstateByUstateConf(ussp, UstateConfigMgr.Instance.Find(ussp.nUstateID));

    /// <summary>
    /// Adds a ustate, or repeats one that is there, and returns it. Null when it is unknown or refused.
    /// </summary>
    public Ustate? AddUstateByUstateConf(UstateStartParam ussp, UstateConfig? conf)
    {
        if (conf == null || !mPlayer.IsAlive() || !_CanAdd(conf))
            return null;

        var us = Find(conf.nIdx);
        bool fresh = us == null;
        if (us == null)
        {
            us = new(this);
            lstUstate.Insert(conf.bContainsUstateResistance ? 0 : lstUstate.Count, us);
            us.Start(ussp, conf);
            if (BattleLog.bEnableSyncLog)
                BattleLog.LogUstate("Ustate Add:", us);
        }
        else
            _Repeat(us, ussp, conf);

        if (conf.bContainsAttrCalc)
            _RefreshAttr();
        mPlayer.NotifyUstateChanged();
        RemoveByTagMask(_BannedTags());
        _ApplyResistances();
        us.CallScript(conf.sStartCallScript, ScriptUtils.GetParams2(us, conf.sStartCallScript?.fps));
        _RefreshUIDisplay();
        mPlayer.OnUstateAdded(us, fresh);
        return us;
    }

    /// <summary>
    /// False if the character takes no ustates at all, or if invincibility, super armour or a resistance keeps this one
    /// off.
    /// </summary>
    bool _CanAdd(UstateConfig conf)
    {
        if (mPlayer.mAttr is { bNoUstate: true })
            return false;

        bool invincible = mUstateAttr.bInvincipal || mPlayer.mStateMgr is { mStateMgrBattleAttr.invincipal: true };
        if (invincible && conf.nAllowAddToInvincipal == 0)
            return false;
        if (mPlayer.GetBatiLevel() > conf.fMaxBatiLevel)
            return false;
        if ((conf.nTagMask & _BannedTags()) == 0)
            return true;

        if (BattleLog.bEnableSyncLog)
            BattleLog.LogLogic($"Ustate resisted:{conf.nIdx}");
        return false;
    }

    /// <summary>The mask of the tags that the character is immune to.</summary>
    long _BannedTags()
    {
        long banned = 0;
        foreach (ref readonly var resist in mUstateAttr.arResist.AsSpan())
            if (resist.bResistAdd)
                banned |= resist.lMask;
        return banned;
    }

    /// <summary>Adds a ustate that the character already has, by its <see cref="UstateRepeat"/>.</summary>
    static void _Repeat(Ustate us, UstateStartParam with, UstateConfig conf)
    {
        var rule = (UstateRepeat)conf.nAddReplaceType;
        switch (rule)
        {
            case UstateRepeat.Stack or UstateRepeat.StackKeepClock or UstateRepeat.StackProlong:
                with.nOverlap = Math.Min(with.nOverlap + us.Overlap, conf.nMaxOverlap);
                break;
            case UstateRepeat.Strengthen or UstateRepeat.StrengthenKeepClock or UstateRepeat.StrengthenProlong:
                with.nOverlap = 1;
                with.fStrengthInit += us.Strength;
                break;
            case UstateRepeat.ReplaceIfLonger when with.fDuration > us.TimeRemain:
                break;
            default:
                return;
        }

        if (rule is UstateRepeat.StackProlong or UstateRepeat.StrengthenProlong)
            with.fDuration += us.TimeEllapsed;
        bool keepsClock = rule is UstateRepeat.StackKeepClock or UstateRepeat.StrengthenKeepClock;
        us.RestartOnChanged(with, keepsClock ? us.TimeEllapsed : 0);
    }

    /// <summary>The factors that the character's resistances put on a ustate's strength and on its duration.</summary>
    public void GetUstateStrengthTimeResistRatio(Ustate us, out float str_resist, out float time_resist)
    {
        str_resist = time_resist = 1;
        foreach (ref readonly var resist in mUstateAttr.arResist.AsSpan())
        {
            if (!resist.bEnable || (resist.lMask & us.mConfig.nTagMask) == 0)
                continue;

            str_resist *= resist.fResistStr;
            time_resist *= resist.fResistTime;
        }
    }

    /// <summary>
    /// The fraction by which the ustates change the cool-down of a slot: -0.25 makes it a quarter shorter.
    /// </summary>
    public float GetSkillChainCDRAdd(int nChain)
    {
        if ((uint)nChain >= (uint)mUstateAttr.arSkc.Length)
            return 0;

        ref readonly var chain = ref mUstateAttr.arSkc[nChain];
        return chain.fSkillSpeed > 0 ? (1 + chain.fCDR) / chain.fSkillSpeed - 1 : chain.fCDR;
    }

    /// <summary>
    /// Applies the resistances to the strength and the clock of each ustate, and updates <see cref="mUstateAttr"/> if a
    /// strength that it depends on has changed.
    /// </summary>
    void _ApplyResistances()
    {
        bool sumsChanged = false;
        for (int i = 0; i < lstUstate.Count; i++)
        {
            var us = lstUstate[i];
            float before = us.fStrength;
            us.RecalculateStrengthTimeResistance();
            sumsChanged |= us.mConfig.bContainsAttrCalc && us.fStrength != before;
        }
        if (!sumsChanged)
            return;

        _RefreshAttr();
        mPlayer.NotifyUstateChanged();
    }

    public void RefreshUstateAttrForce() => _RefreshAttr();

    /// <summary>Computes <see cref="mUstateAttr"/> from all logics.</summary>
    void _RefreshAttr()
    {
        var sum = mUstateAttr;
        float oldShield = sum.fShield;
        float oldMax = sum.fShieldMax;
        string headText = sum.sHeadText;
        sum.SetZero();
        for (int i = 0; i < lstUstate.Count; i++)
        {
            var logics = lstUstate[i].lstLogic;
            for (int n = 0; n < logics.Count; n++)
                logics[n]?.CalcWithUstateAttributes(sum);
        }
        sum.sHeadText = headText;

        // A shield gains all that its maximum gains, and shrinks in proportion.
        float max = MathF.Max(sum.fShieldMax, 0);
        sum.fShieldMax = max;
        sum.fShield = max >= oldMax ? oldShield + max - oldMax : oldShield * max / oldMax;
    }

    /// <summary>Damages the shield or refills it. Damage that uses it up breaks it.</summary>
    /// <param name="fDelta">Below 0 is damage.</param>
    /// <param name="fChangeResult">By how much the shield really changed.</param>
    public void ChangeShieldBy(float fDelta, out float fChangeResult)
    {
        float before = mUstateAttr.fShield;
        float ceiling = MathF.Max(mUstateAttr.fShieldMax, before);
        float after = MathF.Max(MathF.Min(before + fDelta, ceiling), 0);
        mUstateAttr.fShield = after;
        fChangeResult = after - before;
        if (fDelta < 0 && after <= 0)
            _ProcShieldBreak();
    }
}
