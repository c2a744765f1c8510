/*
 * Moves along a quadratic ease-out: Init fixes the way and its length in frames, then each
 * DoUpdateMotion returns the part of the way that its step covers.
 */
namespace Orvel;

/// <summary>Moves a pet to a point: fast at first, then ever slower.</summary>
public sealed class PetObjMotion
{
    public PetObj? mOwner;

    /// <summary>From the start to the destination.</summary>
    public Vector3 vDelta;
    public float fTotalFrame;
    public float fFrame;
    public float fFactor = 0.2f;

    public bool IsEnded => fTotalFrame <= fFrame;

    public void Init(PetObj owner, float x, float y, float z, float frames)
    {
        mOwner = owner;
        vDelta = new Vector3(x, y, z) - owner.GetPos();
        fTotalFrame = frames;
        fFrame = 0;
    }

    public bool DoUpdateMotion(float fDFrame, out Vector3 vDeltaMove)
    {
        vDeltaMove = default;
        // Also keeps a length of zero away from the division in Done.
        if (IsEnded)
        {
            fTotalFrame = 0;
            return false;
        }
        // Clamped to the end, so that the steps add up to vDelta and do not overshoot.
        float next = MathF.Min(fFrame + fDFrame, fTotalFrame);
        vDeltaMove = vDelta * (Done(next) - Done(fFrame));
        fFrame += fDFrame;
        return true;
    }

    /// <summary>
    /// With 10 frames in total, frame 5 gives 1 - 0.5 * 0.5 = 0.75 of the way.
    /// </summary>
    float Done(float frame) => 1 - (1 - frame / fTotalFrame) * (1 - frame / fTotalFrame);
}
