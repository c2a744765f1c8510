namespace Orvel;

/// <summary>A way out of the act into another act or a skill.</summary>
public sealed class PlayerStateSwitchConf
{
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>The slot whose button is asked for; 0 for none.</summary>
    public int nSkillType;

    /// <summary>How that button must be: 0 up, 1 down, 2 just pressed.</summary>
    public int nSkillKeyState;
    public ePlayerStateSwitchMoveKeyType eMoveInput;
    public float fInputStartFrame;
    public float fInputEndFrame;

    /// <summary>The act must have hit somebody within these frames, unless they end at 0.</summary>
    public ValueRange vrHitRange;

    /// <summary>The act to switch to; 0 for none.</summary>
    public int nDestStateParam;

    /// <summary>Without an act, the slot whose next skill starts.</summary>
    public int nDestSkillParam;
    public PlayerActScriptCallConf? ScriptCall;
    public int nGrabPlayerCount;
}
