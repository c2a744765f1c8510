using System.Xml;

namespace Orvel;

/// <summary>An attack box that an act keeps alive for a while.</summary>
public sealed class PlayerActAttackBoxConf : IActEvent
{
    static int s_nUniqueIDGen = 1;

    static PlayerActAttackBoxConf() => StaticState.Register(() => s_nUniqueIDGen = 1);

    public float fStartFrame;
    public float fEndFrame;

    /// <summary>Unique among all such records, even when acts are read again.</summary>
    public readonly int nUniqueID = s_nUniqueIDGen++;

    /// <summary>All boxes of one group together hit a victim only once while the act plays; 0 for no group.</summary>
    public int nHitGroup;
    public PlayerActHitLagConf? mHitLagConf;
    public PlayerActHitShake? mHitShakeConf;
    public int nMaxHitPlayerCount = 999;

    /// <summary>Read, but without effect: the box always moves with the attacker.</summary>
    public bool bFixPos;
    public AttackBoxConf mBox = new();

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        nHitGroup = el.Int("HitGroup");
        nMaxHitPlayerCount = el.Int("MaxHit", 999);
        bFixPos = el.On("FixPos");
        if (el.Child("HitLag") is { } lag)
            mHitLagConf = new()
            {
                fDurationFrame = lag.Float("DurationFrame"),
                fTimeScale = lag.Float("TimeScale"),
                fForceToFrame = lag.Float("ForceToFrame", -1),
                nTargetEnable = lag.Int("TargetEnable", (int)PlayerActHitLagMode.Both),
            };
        if (el.Child("HitShake") is { } shake)
            mHitShakeConf = new()
            {
                x = shake.Float("x"),
                y = shake.Float("y"),
                fDurationFrame = shake.Float("DurationFrame"),
            };
        if (el.Child("Box") is { } bounds)
            mBox.ParseXml(bounds);
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInOrOver(fStartFrame, fEndFrame);

    void IActEvent.Preload(PreloadResList list)
    {
        if (mBox.nHitProID != 0 && PlayerHitProMgr.Instance().Find(mBox.nHitProID) is { } hit)
            GameModePreload.PreloadHitPro(list, hit);
    }
}
