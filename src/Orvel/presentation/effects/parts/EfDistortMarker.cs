namespace Orvel;

/// <summary>Turns on the distortion of the picture while its node is active.</summary>
public sealed class EfDistortMarker : Component
{
    protected override void OnEnabled() => PostEffectMgr.GetCur()?.mPEBObjMgr.RegisterDistortEffObject(Node);
}
