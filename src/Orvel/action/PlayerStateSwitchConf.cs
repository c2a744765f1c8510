/*
 * Holds the frame spans and conditions of a state switch; as a struct it is copied on assignment,
 * so edit array elements in place.
 */
namespace Orvel;

public partial struct PlayerStateSwitchConf
{
    public float fStartFrame;
    public float fEndFrame;
    public int nSkillType;
    public int nSkillKeyState;
    public float fInputStartFrame;
    public float fInputEndFrame;
    public ValueRange vrHitRange;
    public int nDestStateParam;
    public int nDestSkillParam;
    public PlayerActScriptCallConf? ScriptCall;
    public int nGrabPlayerCount;
}
