/*
 * Adds nDelta to a base of 2000 or 3000 and writes the sum to the renderer's own material, both on
 * enabling and on the first step.
 */
namespace Orvel;

/// <summary>Sets the render queue of the renderer on the same node.</summary>
public sealed class RenderQueueSetting : Component
{
    public enum eBase
    {
        opage = 0,
        transparent = 1,
    }

    const int OpaqueQueue = 2000;
    const int TransparentQueue = 3000;

    public eBase mBase = eBase.transparent;
    public int nDelta;

    protected override void OnEnabled() => Assign();

    protected override void OnFirstStep() => Assign();

    void Assign()
    {
        // An mBase outside the two named values leaves the queue unchanged.
        if (mBase is not (eBase.opage or eBase.transparent) || Node.Get<Renderer>()?.Own is not { } material)
            return;

        material.Queue = (mBase == eBase.opage ? OpaqueQueue : TransparentQueue) + nDelta;
    }
}
