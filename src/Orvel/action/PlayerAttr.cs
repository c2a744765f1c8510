namespace Orvel;

/// <summary>
/// What a character has in a battle: HP, SP, fury, its resistances, and its <see cref="PlayerBattleAttr"/>.
/// </summary>
public sealed class PlayerAttr(PlayerObj owner)
{
    public const int MAX_SP_SLOT = 10;
    const float BaseCriticalFactor = 1.5f;

    // Most of these flags are set by ParseResistance alone. Only scripts read bNoGrab.
    public bool bBati;
    public bool bNoHitFly;
    public bool bNoHitBack;
    public bool bNoHitTurn;
    public bool bNoGrab;
    public bool bNoForceField;
    public bool bFixPosition;
    public bool bFixFace;
    public bool bNoBounds;
    public bool bEnableHitFlyProtection = true;
    public bool bTargetIgnore;
    public bool bNoDieCount;
    public bool bNoDieEvent;
    public bool bNoUIHitNumber;
    public bool bNoHPBar;
    public bool bNoUstate;
    public float fFury;
    public float fMaxFury;

    /// <summary>
    /// Factor on the duration of the hit lag when this character is hit. It applies to the attacker's lag, too. When a
    /// projectile hits, the time scale during the lag is also multiplied by this factor.
    /// </summary>
    public float fHitLagTimeScale = 1;

    /// <summary>Factor on the horizontal speed with which a hit launches the character.</summary>
    public float fHitFlyXModifier = 1;

    /// <summary>Factor on the upward speed with which a hit launches the character.</summary>
    public float fHitFlyYModifier = 1;

    /// <summary>Factor on the frames for which a hit freezes the character.</summary>
    public float fHitBackFreezeModifier = 1;

    /// <summary>Factor on how far a projectile pushes the character.</summary>
    public float fHitBackXModifier = 1;
    public readonly PlayerObj mPlayer = owner;

    /// <summary>The character's attributes without ustates; <see cref="OverrideBattleAttr"/> replaces them.</summary>
    public RoleBattleAttr mAttrOri = new();
    public PlayerBattleAttr mBattleAttr = new();

    /// <summary>Change it by <see cref="SetHP"/>, which keeps it within its limits.</summary>
    public float fHP;
    public readonly float[] arSP = new float[MAX_SP_SLOT];

    public PlayerBattleAttr BattleAttr => mBattleAttr;

    public RoleBattleAttr GetPlayerAttrOri() => mAttrOri;

    public float MoveSpeed => mBattleAttr.fMoveSpeedOri * mBattleAttr.MoveSpeedRatio;
    public float MoveSpeedFast => mBattleAttr.fMoveSpeedFastOri * mBattleAttr.MoveSpeedRatio;
    public float Attack => mBattleAttr.atk;

    public float GetHP() => fHP;

    public float GetMaxHp() => mBattleAttr.hpmax;

    public void SetHP(float v)
    {
        if (!float.IsFinite(v))
        {
            LogMgr.LogOnce(LogMgr.LOG_BATTLE, $"{mPlayer}: a life of {v} is not taken");
            return;
        }
        fHP = MathF.Min(v, mBattleAttr.hpmax);
        if (mPlayer.mUstateMgr?.mUstateAttr is not { } ustates)
            return;

        // A minimum that ustates set does not revive the dead.
        fHP = MathF.Max(fHP, mPlayer.bAlreadyNotifyDead ? 0 : ustates.fHPClampMin);
        if (ustates.fHPClampMax > 0)
            fHP = MathF.Min(fHP, ustates.fHPClampMax);
    }

    public void SetHPToMax() => fHP = mBattleAttr.hpmax;

    public void ChangeHPBy(float delta) => SetHP(fHP + delta);

    public void SetSP(float v, int nIndex)
    {
        if ((uint)nIndex < MAX_SP_SLOT)
            arSP[nIndex] = Limit(v, mBattleAttr.spmax);
    }

    public float GetSP(int nIndex) =>
        (uint)nIndex < MAX_SP_SLOT && arSP[nIndex] <= ClientSettings.fMaxLogicalSP ? arSP[nIndex] : 0;

    public void ChangeSPBy(float delta, int nIndex) => SetSP(GetSP(nIndex) + delta, nIndex);

    public void SetFury(float f) => fFury = Limit(f, fMaxFury);

    /// <summary>
    /// Limits a value to the range from 0 to the maximum. Returns 0 for NaN, and if the maximum is below 0.
    /// </summary>
    static float Limit(float value, float max) => value > 0 ? MathF.Max(MathF.Min(value, max), 0) : 0;

    public float GetFury() => fFury;

    public void ChangeFuryBy(float delta) => SetFury(fFury + delta);

    /// <summary>
    /// Computes <see cref="mBattleAttr"/> from <see cref="mAttrOri"/> and the ustates. When the maximum HP changes, the
    /// current HP changes in proportion.
    /// </summary>
    public void RefreshBattleAttr()
    {
        if (mPlayer.mOwner == null)
            return;

        var total = mBattleAttr;
        var own = mAttrOri;
        float oldMax = total.hpmax;
        total.hpmax = own.hp;
        total.mpmax = 0;
        total.atk = own.atk;
        total.atkdev = own.atkdev;
        total.def = own.def;
        total.crir = own.crir;
        total.criv = own.criv + BaseCriticalFactor;
        total.crirres = own.crirres;
        total.crivres = own.crivres;
        total.dodge = own.dodge;
        total.desr = own.desr;
        total.desv = own.desv;
        total.desres = own.desres;
        total.damaddr = own.damaddr;
        total.damresist = own.damresist;
        total.damselfaddr_us = total.damaddr_us = total.MoveSpeedAdd = 0;
        total.MoveSpeedRatio = total.fFuryByHitMul = 1;
        total.fFuryAddPerSec = ClientSettings.fFuryAddPerSec;
        total.spmax = ClientSettings.fMaxSP;
        fMaxFury =
            mPlayer.mOwner is NPC && mPlayer is NPCObj { IsBoss: true }
                ? ClientSettings.fMaxFuryPointBoss
                : ClientSettings.fMaxFuryPointNPC;
        if (mPlayer.mUstateMgr?.mUstateAttr is not { } ustates)
            return;

        total.hpmax += ustates.fMaxHP;
        total.atk = (total.atk + ustates.fAttack) * ustates.fAttackRatio;
        total.def = (total.def + ustates.fDefence) * ustates.fDefenceRatio;
        total.crir += ustates.fCriRAdd;
        total.criv += ustates.fCriVAdd;
        total.crirres += ustates.fCriRResAdd;
        total.crivres += ustates.fCriVResAdd;
        total.desr += ustates.fDesRAdd;
        total.desv += ustates.fDesVAdd;
        total.desres += ustates.fDesResAdd;
        total.MoveSpeedRatio = MathF.Max(ustates.fMoveSpeedRatio, 0);
        total.MoveSpeedAdd += ustates.fMoveSpeedAdd;
        total.damselfaddr_us += ustates.fDamSelfRatioAdd;
        total.damaddr_us += ustates.fDamRatioAdd;
        total.fFuryAddPerSec += ustates.fFuryAddPerSec;
        total.fFuryByHitMul *= ustates.fFuryGainRateMul;
        if (oldMax > 0 && total.hpmax != oldMax)
            SetHP(total.hpmax / oldMax * fHP);
    }

    public void OverrideBattleAttr(RoleBattleAttr other)
    {
        mAttrOri = other;
        RefreshBattleAttr();
        SetHPToMax();
    }

    /// <summary>Applies each keyword, such as "nohitfly", that occurs anywhere in the text.</summary>
    public void ParseResistance(string res)
    {
        bool Has(string keyword) => res.Contains(keyword, StringComparison.Ordinal);
        bNoHitFly |= Has("nohitfly");
        bBati |= Has("bati");
        bNoHitBack |= Has("nohitback");
        bNoHitTurn |= Has("nohitturn");
        bNoGrab |= Has("nograb");
        bNoForceField |= Has("noforcefield");
        bFixPosition |= Has("fixpos");
        bFixFace |= Has("fixface");
        bNoBounds |= Has("nobounds");
        if (Has("hitflyprotect"))
            bEnableHitFlyProtection = true;
        if (Has("hitflynoprotect"))
            bEnableHitFlyProtection = false;
        bTargetIgnore |= Has("targetignore");
        bNoDieEvent |= Has("nodieevent");
        bNoDieCount |= Has("nodiecount");
        bNoUIHitNumber |= Has("nohitnumber");
        bNoHPBar |= Has("nohpbar");
        bNoUstate |= Has("noustate");
    }
}
