using Vorn.Lua;

namespace Orvel;

/// <summary>What a character has in a fight: life, power, fury, what it resists, and the battle attributes, which are always computed as a whole.</summary>
[Script]
public sealed partial class PlayerAttr
{
    public const int MAX_SP_SLOT = 10;

    public bool bBati, bNoHitFly, bNoHitBack, bNoHitTurn, bNoGrab, bNoForceField, bFixPosition, bFixFace, bNoBounds;
    public bool bEnableHitFlyProtection = true;
    public bool bTargetIgnore, bNoDieCount, bNoDieEvent, bNoUIHitNumber, bNoHPBar, bNoUstate;
    public float fFury, fMaxFury;
    public float fHitLagTimeScale = 1, fHitFlyXModifier = 1, fHitFlyYModifier = 1, fHitBackFreezeModifier = 1, fHitBackXModifier = 1;
    public readonly PlayerObj mPlayer;
    public RoleBattleAttr mAttrOri = new();
    public PlayerBattleAttr mBattleAttr = new();
    public float fHP;
    public readonly float[] arSP = new float[MAX_SP_SLOT];

    public PlayerAttr(PlayerObj owner) => mPlayer = owner;

    public PlayerBattleAttr BattleAttr => mBattleAttr;
    public RoleBattleAttr GetPlayerAttrOri() => mAttrOri;

    public float MoveSpeed => mBattleAttr.fMoveSpeedOri * mBattleAttr.MoveSpeedRatio;
    public float MoveSpeedFast => mBattleAttr.fMoveSpeedFastOri * mBattleAttr.MoveSpeedRatio;
    public float Attack => mBattleAttr.atk;

    public float GetHP() => fHP;
    public float GetMaxHp() => mBattleAttr.hpmax;
    public void SetHP(float v) { }
    public void SetHPToMax() => fHP = mBattleAttr.hpmax;
    public void ChangeHPBy(float delta) => SetHP(fHP + delta);

    public void SetSP(float v, int nIndex) { }
    public float GetSP(int nIndex) => 0;
    public void ChangeSPBy(float delta, int nIndex) => SetSP(GetSP(nIndex) + delta, nIndex);

    public void SetFury(float f) => fFury = Math.Clamp(f, 0, fMaxFury);
    public float GetFury() => fFury;
    public void ChangeFuryBy(float delta) => SetFury(fFury + delta);

    public void RefreshBattleAttr() { }
    public void OverrideBattleAttr(RoleBattleAttr other) { }
    public void ParseResistance(string res) { }
}
