/*
 * Holds a canvas, an offset and a queue number; UIPlayer3D can refer to one.
 */
namespace Orvel;

public partial class UIObjRenderQueueAssign
{
    public Canvas? cvsRef;
    public int nDelta;
    public bool bForceDoEveryFrame;
    public int nLastRenderQueue;
}
