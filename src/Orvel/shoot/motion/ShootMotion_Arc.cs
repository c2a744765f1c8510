namespace Orvel;

/// <summary>An arc through three points, fixed when the state begins.</summary>
public abstract class ShootMotion_Arc<T, TConf> : ShootMotionOf<T, TConf>
    where T : ShootMotion_Arc<T, TConf>, new()
    where TConf : ShootMotionConf
{
    float fTotalFrame;
    Vector3 vLastPos;

    /// <summary>The arc is A r² + B r + C, with r from 0 to 1: this is A.</summary>
    protected Vector3 vFormuA;
    protected Vector3 vFormuB;
    protected Vector3 vFormuC;

    /// <summary>
    /// Sets an arc from the projectile's position to the end. Its middle lies off the straight line, by an offset in
    /// the projectile's axes.
    /// </summary>
    protected void SetArc(float frames, Vector3 end, float middleY, float middleZ)
    {
        var start = mOwner.GetPos();
        var middle = (start + end) / 2 + mOwner.TransformDir(new(0, middleY, middleZ));
        fTotalFrame = frames;
        vLastPos = start;
        vFormuA = 2 * end + 2 * start - 4 * middle;
        vFormuB = 4 * middle - end - 3 * start;
        vFormuC = start;
    }

    public override bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        if (fFrameEnd >= fTotalFrame)
            return false;

        var now = _GetPosByTimeR(fFrameEnd / fTotalFrame);
        vDeltaMove = now - vLastPos;
        vLastPos = now;
        return true;
    }

    Vector3 _GetPosByTimeR(float r) => (vFormuA * r + vFormuB) * r + vFormuC;
}
