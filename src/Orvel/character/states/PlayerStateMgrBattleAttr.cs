namespace Orvel;

/// <summary>
/// What the act being played makes of the character. The timeline writes it each frame; hits, drawing and the model
/// read it.
/// </summary>
public sealed class PlayerStateMgrBattleAttr
{
    public float bati;
    public bool invincipal;
    public bool hidebody;

    /// <summary>Tags of model parts.</summary>
    public string?[] arHidePart = new string?[2];
    public bool hideeffect;
    public PlayerActCheckPlayerCollide? checkcollide;
    public bool noshadow;
    public int nWingState;
    public AttackBoxConf? mHitBoxOverride;
    public bool freemove;

    /// <summary>The character moved by input in this frame.</summary>
    public bool moving;
    public bool dynbone_simulation;

    /// <summary>The pose that is held while a hit lags.</summary>
    public string sModelAnmHitOverride = "";
    public float sModelAnmHitOverrideFrame;
    public float fModelAnmHitOverrideTimeRemain;
}
