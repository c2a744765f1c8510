namespace Orvel;

/// <summary>A way out of the act into another act or a skill.</summary>
public sealed class PlayerStateSwitchConf
{
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>The skill button, 0 for none, and how it must be: 0 up, 1 down, 2 just pressed.</summary>
    public int nSkillType;
    public int nSkillKeyState;
    public ePlayerStateSwitchMoveKeyType eMoveInput;
    public float fInputStartFrame;
    public float fInputEndFrame;

    /// <summary>The act must have hit somebody within these frames, unless they end at 0.</summary>
    public ValueRange vrHitRange;
    public int nDestStateParam;
    public int nDestSkillParam;
    public PlayerActScriptCallConf? ScriptCall;
    public int nGrabPlayerCount;
}
