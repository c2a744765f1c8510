using System.Xml;

namespace Orvel;

/// <summary>A way out of the act into another act or a skill.</summary>
public sealed class PlayerStateSwitchConf : IActEvent
{
    public float fStartFrame;
    public float fEndFrame;

    /// <summary>The slot of the button that the switch waits for; 0 for none.</summary>
    public int nSkillType;

    /// <summary>How that button must be: 0 up, 1 down, 2 just pressed.</summary>
    public int nSkillKeyState;
    public ePlayerStateSwitchMoveKeyType eMoveInput;
    public float fInputStartFrame;
    public float fInputEndFrame;

    /// <summary>
    /// If the upper end is above 0, the character must have landed a hit within these frames of the act.
    /// </summary>
    public ValueRange vrHitRange;

    /// <summary>The act to switch to; 0 for none.</summary>
    public int nDestStateParam;

    /// <summary>The slot whose next skill starts if <see cref="nDestStateParam"/> is 0.</summary>
    public int nDestSkillParam;
    public PlayerActScriptCallConf? ScriptCall;
    public int nGrabPlayerCount;

    public void ParseXml(XmlElement el)
    {
        (fStartFrame, fEndFrame) = el.Span();
        nDestStateParam = el.Int("DestStateParam");
        nDestSkillParam = el.Int("DestSkillParam");
        if (el.Child("Input") is { } input)
        {
            nSkillType = input.Int("Key");
            nSkillKeyState = input.Int("KeyState");
            if (input.GetAttribute("MoveKey") == "any")
                eMoveInput = ePlayerStateSwitchMoveKeyType.any;
            bool hasOwnSpan = input.GetAttribute("InputTimeRange") != "";
            (fInputStartFrame, fInputEndFrame) = hasOwnSpan ? input.Span("InputTimeRange") : (fStartFrame, fEndFrame);
        }
        if (el.Child("Hit") is { } hit)
            vrHitRange = hit.Range("TimeRange");
        if (el.Child("Grab") is { } grab)
            nGrabPlayerCount = grab.Int("Count");
        if (el.Child("ScriptCall") is { } call)
            ScriptCall = IActEvent.Read<PlayerActScriptCallConf>(call);
    }

    bool IActEvent.IsDue(FrameStep step) => step.CurInOrOver(fStartFrame, fEndFrame);

    /// <summary>Whether input in this step counts for the switch. The switch itself may be due later.</summary>
    internal bool TakesInput(FrameStep step) => step.CurInHalfOpen(fInputStartFrame, fInputEndFrame);
}
