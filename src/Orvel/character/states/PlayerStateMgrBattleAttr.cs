namespace Orvel;

/// <summary>
/// What the act being played makes of the character. The timeline writes it each frame; hits, drawing and the model
/// read it.
/// </summary>
public sealed class PlayerStateMgrBattleAttr
{
    /// <summary>The level of super armour that the act gives; 0 for none.</summary>
    public float bati;

    /// <summary>Whether the act makes the character invincible.</summary>
    public bool invincipal;
    public bool hidebody;

    /// <summary>The tags of the model parts that the act hides; null in an unused slot.</summary>
    public string?[] arHidePart = new string?[2];
    public bool hideeffect;
    public PlayerActCheckPlayerCollide? checkcollide;
    public bool noshadow;
    public int nWingState;

    /// <summary>The box in which the character is hit in this frame; null for its usual one.</summary>
    public AttackBoxConf? mHitBoxOverride;

    /// <summary>Whether the act lets the input move the character in this frame.</summary>
    public bool freemove;

    /// <summary>The character moved by input in this frame.</summary>
    public bool moving;
    public bool dynbone_simulation;

    /// <summary>The clip whose pose is held while a hit lags.</summary>
    public string sModelAnmHitOverride = "";

    /// <summary>The frame at which that clip is held.</summary>
    public float sModelAnmHitOverrideFrame;

    /// <summary>Seconds for which the pose is still held; 0 or less when it is not.</summary>
    public float fModelAnmHitOverrideTimeRemain;
}
