namespace Orvel;

/// <summary>Hands the events of animations on to another object.</summary>
public sealed class AnimationEventReroute : Component
{
    public Node? goEvent;
    public string sFunc = "";

    /// <summary>Has no effect; templates may set it.</summary>
    public LuaNode? nodeEvent;

    public void OnAnmEvent(string param)
    {
        if (goEvent.IsAlive() && !string.IsNullOrEmpty(sFunc))
            goEvent.Send(sFunc, param);
    }
}
