/*
 * Describes one hit by its id, with the ustates, scripts and triggers attached to it and up to
 * four variants of its motion.
 */
namespace Orvel;

public partial class PlayerHitPro
{
    public int nID;
    public int nTag;
    public PlayerHitUstateConf[] arUstateHit = [];
    public PlayerSkHitUstateConf[] arUstateSkHit = [];
    public PlayerHitUstateConf[] arUstateSelf = [];
    public HitProCallScript[] arCallScript = [];
    public HitProCallTrigger[] arCallTrigger = [];
    public float fAntiBatiLevel;
    public float fHurtFreeze;
    public int nDefendCounterType;
    public bool bIgnoreMPAdd;
    public bool bDieImmediate;
    /// <summary>
    /// When set, PlayerCombo leaves the hit out entirely: count, damage and clock stay as they
    /// were.
    /// </summary>
    public bool bIgnoreComboAdd;
    public bool bIgnoreHitSpecFlag;
    public bool bIgnoreHitTrigger;
    public bool bForceResetVelocity;
    public PlayerHitProSub? mHitProDefault;
    public PlayerHitProSub? mHitProForFly;
    public PlayerHitProSub? mHitProForFlyLow;
    public PlayerHitProSub? mHitProForLie;
}
