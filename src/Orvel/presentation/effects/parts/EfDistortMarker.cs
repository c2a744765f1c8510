namespace Orvel;

/// <summary>Bends the picture wherever its object is seen.</summary>
public sealed class EfDistortMarker : Component
{
    protected override void OnEnabled() => PostEffectMgr.GetCur()?.mPEBObjMgr.RegisterDistortEffObject(Node);
}
