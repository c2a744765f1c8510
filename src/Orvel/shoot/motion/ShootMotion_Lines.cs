/*
 * Supplies ShootMotion_Fixed with positions by linear interpolation between the two keys around a
 * frame; a key's W is its frame.
 */
namespace Orvel;

/// <summary>Goes straight from key to key.</summary>
public sealed class ShootMotion_Lines : ShootMotion_Fixed<ShootMotion_Lines>
{
    protected override Vector3 _GetV3AtFrame(float f)
    {
        var curve = mConf.mCurve;
        int next = f >= fTotalFrame ? -1 : SplineV3t.FindNext(curve.lstPos, f);
        if (next < 0)
            return curve.EndPos;

        var to = curve.lstPos[next];
        // Before the first key the line starts at the origin: a key (0, 0, 4) at frame 10 gives
        // (0, 0, 2) at frame 5.
        if (next == 0)
            return to.AsVector3() * (f / to.W);

        var from = curve.lstPos[next - 1];
        return Vector3.Lerp(from.AsVector3(), to.AsVector3(), (f - from.W) / (to.W - from.W));
    }
}
