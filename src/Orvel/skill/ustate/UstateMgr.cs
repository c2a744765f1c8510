namespace Orvel;

/// <summary>The unit states of one character: who may add one, what adding it again does, and what all of them add up to.</summary>
public sealed partial class UstateMgr
{
    public readonly PlayerObj mPlayer;
    public readonly PlayerUstateStatus mStatus = new();
    public readonly PlayerUstateAttr mUstateAttr = new();

    /// <summary>Those that change resistances first. One of each id at most.</summary>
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

    public Ustate? Find(int id) => At(_IndexOf(id));

    int _IndexOf(int id)
    {
        for (int i = 0; i < lstUstate.Count; i++)
            if (lstUstate[i].idx == id)
                return i;
        return -1;
    }

    /// <summary>The first one that shares a tag.</summary>
    public Ustate? FindByTagMask(long tagmask)
    {
        for (int i = 0; i < lstUstate.Count; i++)
            if ((lstUstate[i].mConfig.nTagMask & tagmask) != 0)
                return lstUstate[i];
        return null;
    }

    public List<Ustate> FindAllByTagMask(long tagmask) => lstUstate.FindAll(us => (us.mConfig.nTagMask & tagmask) != 0);

    /// <summary>The form for scripts and most callers. Only a character counts as caster; the parameters may be a text, a set or a table.</summary>
    public Ustate? AddUstate(int id, float dur, float str, float overlap, object? ocaster, object? oFps)
    {
        var caster = ocaster as PlayerObj;
        int stacks = (int)MathF.Round(overlap);
        return AddUstate(
            new UstateStartParam
            {
                nUstateID = id,
                fDuration = dur,
                fStrengthInit = str,
                nOverlap = stacks,
                nOverlapDelta = stacks,
                SkSS = SkillStartSrcSt.CreateFromPlayerAndSkit(
                    caster,
                    caster.IsAlive() ? caster.mBattleSkills?.mLastSkill : null
                ),
                fps = FunctionParamSet.AutoConvertFrom(oFps),
            }
        );
    }

    public Ustate? AddUstate(UstateStartParam ussp) =>
        AddUstateByUstateConf(ussp, UstateConfigMgr.Instance.Find(ussp.nUstateID));

    /// <summary>The state, new or changed; none when the character refuses it.</summary>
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
        if (_BannedTags() is not 0 and var banned)
            RemoveByTagMask(banned);
        _ApplyResistances();
        us.CallScript(conf.sStartCallScript, ScriptUtils.GetParams2(us, conf.sStartCallScript?.fps));
        _RefreshUIDisplay();
        mPlayer.OnUstateAdded(us, fresh);
        return us;
    }

    bool _CanAdd(UstateConfig conf)
    {
        if (mPlayer.mAttr is { bNoUstate: true })
            return false;
        if (
            conf.nAllowAddToInvincipal == 0
            && (mUstateAttr.bInvincipal || mPlayer.mStateMgr is { mStateMgrBattleAttr.invincipal: true })
        )
            return false;
        if (mPlayer.GetBatiLevel() > conf.fMaxBatiLevel)
            return false;
        if ((conf.nTagMask & _BannedTags()) == 0)
            return true;

        if (BattleLog.bEnableSyncLog)
            BattleLog.LogLogic($"Ustate resisted:{conf.nIdx}");
        return false;
    }

    long _BannedTags()
    {
        long banned = 0;
        foreach (ref readonly var resist in mUstateAttr.arResist.AsSpan())
            if (resist.bResistAdd)
                banned |= resist.lMask;
        return banned;
    }

    /// <summary>What adding a state does that the character already has.</summary>
    static void _Repeat(Ustate us, UstateStartParam with, UstateConfig conf)
    {
        int sum = Math.Min(with.nOverlap + us.Overlap, conf.nMaxOverlap);
        float strengthSum = us.Strength + with.fStrengthInit,
            prolonged = us.TimeEllapsed + with.fDuration;
        float time = 0;
        switch (conf.nAddReplaceType)
        {
            case 0:
                with.nOverlap = sum;
                break;
            case 1:
                with.nOverlap = sum;
                time = us.TimeEllapsed;
                break;
            case 3:
                with.nOverlap = 1;
                with.fStrengthInit = strengthSum;
                break;
            case 4:
                with.nOverlap = 1;
                with.fStrengthInit = strengthSum;
                time = us.TimeEllapsed;
                break;
            case 5:
                with.nOverlap = sum;
                with.fDuration = prolonged;
                break;
            case 6:
                with.nOverlap = 1;
                with.fStrengthInit = strengthSum;
                with.fDuration = prolonged;
                break;
            case 7 when with.fDuration > us.TimeRemain:
                break;
            default:
                return;
        }
        us.RestartOnChanged(with, time);
    }

    /// <summary>What the resistances leave of a state's strength, and by how much they make its clock slower.</summary>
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

    /// <summary>By how much the states change the cool-down of a slot.</summary>
    public float GetSkillChainCDRAdd(int nChain)
    {
        if ((uint)nChain >= (uint)mUstateAttr.arSkc.Length)
            return 0;

        ref readonly var chain = ref mUstateAttr.arSkc[nChain];
        return chain.fSkillSpeed > 0 ? (1 + chain.fCDR) / chain.fSkillSpeed - 1 : chain.fCDR;
    }

    /// <summary>A state that resistance makes weaker, or no longer does, changes the sums too.</summary>
    void _ApplyResistances()
    {
        bool attr = false;
        for (int i = 0; i < lstUstate.Count; i++)
        {
            float before = lstUstate[i].fStrength;
            lstUstate[i].RecalculateStrengthTimeResistance();
            attr |= lstUstate[i].mConfig.bContainsAttrCalc && lstUstate[i].fStrength != before;
        }
        if (!attr)
            return;

        _RefreshAttr();
        mPlayer.NotifyUstateChanged();
    }

    public void RefreshUstateAttrForce() => _RefreshAttr();

    /// <summary>What the shield has left follows its size.</summary>
    void _RefreshAttr()
    {
        var sum = mUstateAttr;
        var (shield, shieldMax, headText) = (sum.fShield, sum.fShieldMax, sum.sHeadText);
        sum.SetZero();
        for (int i = 0; i < lstUstate.Count; i++)
        {
            var logics = lstUstate[i].lstLogic;
            for (int n = 0; n < logics.Count; n++)
                logics[n]?.CalcWithUstateAttributes(sum);
        }
        sum.sHeadText = headText;
        sum.fShield =
            sum.fShieldMax >= shieldMax ? shield + sum.fShieldMax - shieldMax : shield * sum.fShieldMax / shieldMax;
    }

    /// <summary>The second value is what the shield really took or gained.</summary>
    public void ChangeShieldBy(float fDelta, out float fChangeResult)
    {
        float before = mUstateAttr.fShield;
        float after =
            fDelta < 0
                ? MathF.Max(before + fDelta, 0)
                : MathF.Max(MathF.Min(before + fDelta, mUstateAttr.fShieldMax), before);
        mUstateAttr.fShield = after;
        fChangeResult = after - before;
        if (fDelta < 0 && after <= 0)
            _ProcShieldBreak();
    }
}
