namespace Orvel;

/// <summary>What a character has in a fight: life, power, fury, what it resists, and the battle attributes, which are always computed as a whole.</summary>
public sealed class PlayerAttr(PlayerObj owner)
{
    public const int MAX_SP_SLOT = 10;

    // See ParseResistance. Nothing reads bNoGrab and fHitBackXModifier yet.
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

    /// <summary>How the character takes hits: the lag, the launch, the freeze and the push.</summary>
    public float fHitLagTimeScale = 1;
    public float fHitFlyXModifier = 1;
    public float fHitFlyYModifier = 1;
    public float fHitBackFreezeModifier = 1;
    public float fHitBackXModifier = 1;
    public readonly PlayerObj mPlayer = owner;
    public RoleBattleAttr mAttrOri = new();
    public PlayerBattleAttr mBattleAttr = new();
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

        fHP = MathF.Max(fHP, ustates.fHPClampMin);
        if (ustates.fHPClampMax > 0)
            fHP = MathF.Min(fHP, ustates.fHPClampMax);
    }

    public void SetHPToMax() => fHP = mBattleAttr.hpmax;

    public void ChangeHPBy(float delta) => SetHP(fHP + delta);

    public void SetSP(float v, int nIndex)
    {
        if ((uint)nIndex < MAX_SP_SLOT)
            arSP[nIndex] = Math.Clamp(v, 0, mBattleAttr.spmax);
    }

    public float GetSP(int nIndex) =>
        (uint)nIndex < MAX_SP_SLOT && arSP[nIndex] <= ClientSettings.fMaxLogicalSP ? arSP[nIndex] : 0;

    public void ChangeSPBy(float delta, int nIndex) => SetSP(GetSP(nIndex) + delta, nIndex);

    public void SetFury(float f) => fFury = Math.Clamp(f, 0, fMaxFury);

    public float GetFury() => fFury;

    public void ChangeFuryBy(float delta) => SetFury(fFury + delta);

    /// <summary>From the base record, then what the unit states add. The part of the life that is left stays the same.</summary>
    public void RefreshBattleAttr()
    {
        if (mPlayer.mOwner == null)
            return;

        var (a, b) = (mBattleAttr, mAttrOri);
        float oldMax = a.hpmax;
        a.hpmax = b.hp;
        a.mpmax = 0;
        a.atk = b.atk;
        a.atkdev = b.atkdev;
        a.def = b.def;
        a.crir = b.crir;
        a.criv = b.criv + 1.5f;
        a.crirres = b.crirres;
        a.crivres = b.crivres;
        a.dodge = b.dodge;
        a.desr = b.desr;
        a.desv = b.desv;
        a.desres = b.desres;
        a.damaddr = b.damaddr;
        a.damresist = b.damresist;
        a.damselfaddr_us = a.damaddr_us = a.MoveSpeedAdd = 0;
        a.MoveSpeedRatio = a.fFuryByHitMul = 1;
        a.fFuryAddPerSec = ClientSettings.fFuryAddPerSec;
        a.spmax = ClientSettings.fMaxSP;
        fMaxFury =
            mPlayer.mOwner is NPC && mPlayer is NPCObj { IsBoss: true }
                ? ClientSettings.fMaxFuryPointBoss
                : ClientSettings.fMaxFuryPointNPC;
        if (mPlayer.mUstateMgr?.mUstateAttr is not { } u)
            return;

        a.hpmax += u.fMaxHP;
        a.atk = (a.atk + u.fAttack) * u.fAttackRatio;
        a.def = (a.def + u.fDefence) * u.fDefenceRatio;
        a.crir += u.fCriRAdd;
        a.criv += u.fCriVAdd;
        a.crirres += u.fCriRResAdd;
        a.crivres += u.fCriVResAdd;
        a.desr += u.fDesRAdd;
        a.desv += u.fDesVAdd;
        a.desres += u.fDesResAdd;
        a.MoveSpeedRatio = MathF.Max(u.fMoveSpeedRatio, 0);
        a.MoveSpeedAdd += u.fMoveSpeedAdd;
        a.damselfaddr_us += u.fDamSelfRatioAdd;
        a.damaddr_us += u.fDamRatioAdd;
        a.fFuryAddPerSec += u.fFuryAddPerSec;
        a.fFuryByHitMul *= u.fFuryGainRateMul;
        if (oldMax > 0 && a.hpmax != oldMax)
            SetHP(a.hpmax / oldMax * fHP);
    }

    public void OverrideBattleAttr(RoleBattleAttr other)
    {
        mAttrOri = other;
        RefreshBattleAttr();
        SetHPToMax();
    }

    /// <summary>Sets the flag of each keyword that stands anywhere in the text.</summary>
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
