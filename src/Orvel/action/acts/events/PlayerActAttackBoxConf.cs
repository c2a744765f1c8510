namespace Orvel;

/// <summary>An attack box that an act keeps alive for a while.</summary>
public sealed class PlayerActAttackBoxConf
{
    static int s_nUniqueIDGen = 1;

    static PlayerActAttackBoxConf() => StaticState.Register(() => s_nUniqueIDGen = 1);

    public float fStartFrame;
    public float fEndFrame;

    /// <summary>Unlike that of any other record of this run, also after acts were read again.</summary>
    public readonly int nUniqueID = s_nUniqueIDGen++;

    /// <summary>Boxes of one group hit a victim only once between them; 0 for no group.</summary>
    public int nHitGroup;
    public PlayerActHitLagConf? mHitLagConf;
    public PlayerActHitShake? mHitShakeConf;
    public int nMaxHitPlayerCount = 999;
    public bool bFixPos;
    public AttackBoxConf mBox = new();
}
