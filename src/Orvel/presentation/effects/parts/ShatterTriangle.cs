namespace Orvel;

/// <summary>One facet of a mesh that breaks: its corners around its middle, and how it spins.</summary>
public struct ShatterTriangle
{
    public Vector3 p1, p2, p3, rot_base, center, normal;
}
