namespace Orvel;

/// <summary>A vector that changes over time.</summary>
public sealed class EaseOutVector3(Vector3 start) : EaseOutBlend<Vector3>(start)
{
    protected override Vector3 Mix(Vector3 a, Vector3 b, float t) => Num.Lerp(a, b, t);
}
