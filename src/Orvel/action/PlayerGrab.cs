using Vorn.Lua;

namespace Orvel;

/// <summary>One character carries another at a point of its model.</summary>
[Script]
public sealed partial class PlayerGrab(PlayerObj owner)
{
    public readonly PlayerObj plOwner = owner;
    public PlayerObj? plGrabbing, plGrabBy;
    public float fGrabMarkTimeRemain;

    public bool IsGrabing() => plGrabbing.IsAlive();
    public bool IsBeingGrabbed() => plGrabBy.IsAlive();
    public void GrabOther(PlayerObj pl) => plGrabbing = pl;
    public void GrabEnd(PlayerObj pl) => plGrabbing = null;
    public void GrabByOther(PlayerObj pl) => plGrabBy = pl;
    public void GrabByOtherEnd() { }
    public void GrabInterrupt() { }
    /// <summary>Has no effect.</summary>
    public void DoActGrabCtrl(Vector3 vOffset, int nStateParam, bool bInvert) { }
    public void DoActGrabEnd(PlayerActGrabEndConf gend) { }
    public void DoUpdate(float dt) { }
    public void Release() => plGrabbing = plGrabBy = null;
}
