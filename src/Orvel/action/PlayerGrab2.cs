using Vorn.Lua;

namespace Orvel;

/// <summary>The act of one character holds another, which can do nothing meanwhile.</summary>
[Script]
public sealed partial class PlayerGrab2(PlayerObj owner)
{
    public readonly PlayerObj plOwner = owner;
    /// <summary>Whom the own act holds, and whose act holds this character.</summary>
    public PlayerObj? plActGrabbing, plActGrabbed;

    public bool IsGrabing() => plActGrabbing.IsAlive();
    public bool IsBeingGrabbed() => plActGrabbed.IsAlive();
    public void GrabStartLink(PlayerObj plTarg) { }
    public void GrabDeLink(PlayerObj plTarg) { }
    public void GrabInterrupt() { }
    public void DoUpdate(float dt) { }
    public void Release() => plActGrabbing = plActGrabbed = null;
}
