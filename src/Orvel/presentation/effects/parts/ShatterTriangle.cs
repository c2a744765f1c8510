namespace Orvel;

/// <summary>One facet of a mesh that breaks: its corners around its middle, and how it spins.</summary>
public struct ShatterTriangle
{
    public Vector3 p1;
    public Vector3 p2;
    public Vector3 p3;
    public Vector3 rot_base;
    public Vector3 center;
    public Vector3 normal;
}
