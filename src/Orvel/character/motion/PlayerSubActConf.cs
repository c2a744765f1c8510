namespace Orvel;

/// <summary>
/// A sub-act, one part of an act: what it plays, how the character moves meanwhile, and when it ends.
/// </summary>
public sealed class PlayerSubActConf
{
    public int nIndex;
    public float fStartFrame;
    public float fEndFrame;
    public PlayerSubActAnmConf mAnm = new();

    /// <summary>
    /// Other clips; the first whose condition holds is played in place of <see cref="mAnm"/>, but not for a character
    /// without HP.
    /// </summary>
    public PlayerSubActAnmConf[] arAnmAlt = [];

    public PlayerSubActBounceConf? mBounce;

    /// <summary>Read, but without effect.</summary>
    public Vector2 vFallSpeedAdd;

    /// <summary>
    /// Metres forward and up by which the character is moved at the start; only in
    /// <see cref="ePlayerSubActMoveMode.grav_fly"/>.
    /// </summary>
    public Vector2 vStartPosOffset;
    public bool bIsLieState;

    /// <summary>Whether the sub-act lasts for as long as the hit freezes the character.</summary>
    public bool bHurtSlow;

    /// <summary>Whether the character turns round at the end.</summary>
    public bool bEndTurn;
    public ePlayerSubActMoveMode eMoveMode;

    /// <summary>
    /// Whether the sub-act ends at <see cref="fEndFrame"/>; else it holds that frame until something else ends it.
    /// </summary>
    public bool bStopAtFrameEnd = true;

    /// <summary>Ends the sub-act when the character is on the ground and no longer rises.</summary>
    public bool bStopOnGroundAndFall;

    /// <inheritdoc cref="bStopOnGroundAndFall"/>
    public bool bStopOnGround;

    /// <summary>Ends the sub-act when the character begins to fall.</summary>
    public bool bStopOnFall;

    /// <summary>Ends the sub-act when no motion of a script is running.</summary>
    public bool bStopOnScriptMotionEnd;

    /// <summary>Ends the sub-act when the character no longer has this ustate; 0 for none.</summary>
    public int nStopOnUstateEnd;

    public PlayerStateActMotion? mMotion;
    public PlayerActScriptCallConf? mScriptCallStart;

    /// <summary>Read, but without effect.</summary>
    public bool bWarningBar;
    public ePlayerSubActBoundMode eBoundMode;
    public bool bLockCameraY;

    /// <summary>
    /// Adds the clips that the sub-act may play, and the effects of its bounces, to what is preloaded.
    /// <paramref name="group"/> is the group of the clips.
    /// </summary>
    internal void Preload(PreloadResList list, int group)
    {
        list.AddAnm(group, mAnm.sAnmClip);
        foreach (var other in arAnmAlt)
            list.AddAnm(group, other.sAnmClip);
        foreach (var effect in mBounce?.arEff ?? [])
            list.AddEffect(effect.sEffectPrefab);
    }
}
