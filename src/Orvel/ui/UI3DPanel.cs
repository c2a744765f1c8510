/*
 * Holds a panel's camera, mesh and renderer references with its aspect rate, depth offset and
 * build flags.
 */
namespace Orvel;

public partial class UI3DPanel : Component
{
    public Camera? tarCamera;
    public float aspectRate = 1.778f;
    public bool buildOnce;
    public Mesh? filter;
    public MeshRenderer? render;
    public float zOffset = 100f;
    public bool aspect;
}
