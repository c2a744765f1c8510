/*
 * Caches two property ids, a material and a mesh renderer; both references may be null.
 */
namespace Orvel;

public partial class EfAutoEnableFromAlpha : Component
{
    public int idColorProp;
    public int idTintColorProp;
    public Material? mpb;
    public MeshRenderer? arMeshRenderer;
}
