/*
 * Stores a renderer reference, a number and a flag, initially null, 0 and false.
 */
namespace Orvel;

public partial class ChildrenRenderQueueAssign
{
    public Renderer? mRelativeRef;
    public int nValue;
    public bool bSetRQForSharedMaterial;
}
