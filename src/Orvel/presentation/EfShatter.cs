/*
 * Holds a source mesh, the triangles and vertex arrays for its pieces, and an offset and rotation
 * for the facets.
 */
namespace Orvel;

public partial class EfShatter : Component
{
    public Mesh? mMeshSrc;
    public Vector3 vFacetOffset;
    public Vector3 vFacetRot;
    public Mesh? mMeshf;
    public Mesh? mRenderMesh;
    public ShatterTriangle[] arTriangle = [];
    public Vector3[] arVtxPos = [];
    public Vector3[] arVtxNormal = [];
}
