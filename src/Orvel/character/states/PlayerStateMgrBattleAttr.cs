namespace Orvel;

/// <summary>
/// What the current act does to the character, such as giving it super armour or hiding it, and the pose that a hit lag
/// holds.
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

    /// <summary>
    /// Whether <see cref="freemove"/> has moved the character in this frame. Plain walking does not count.
    /// </summary>
    public bool moving;
    public bool dynbone_simulation;

    /// <summary>The clip whose pose is held during a hit lag.</summary>
    public string sModelAnmHitOverride = "";

    /// <summary>The frame at which <see cref="sModelAnmHitOverride"/> is held.</summary>
    public float sModelAnmHitOverrideFrame;

    /// <summary>
    /// Seconds for which the pose of <see cref="sModelAnmHitOverride"/> is still held; 0 or less if none is.
    /// </summary>
    public float fModelAnmHitOverrideTimeRemain;
}
