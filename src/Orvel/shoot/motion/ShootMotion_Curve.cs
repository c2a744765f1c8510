namespace Orvel;

/// <summary>Goes smoothly through its keys.</summary>
public sealed class ShootMotion_Curve : ShootMotion_Fixed<ShootMotion_Curve>
{
    protected override Vector3 _GetV3AtFrame(float f) => mConf.mCurve.GetPoint(f);
}
