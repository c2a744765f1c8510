namespace Orvel;

/// <summary>Settings of a line with a mark where it hits; nothing draws it yet, but templates carry them.</summary>
public sealed class EfRaycast : Component
{
    public Node? trLine;
    public Node? trHit;
    public float fMargin = 0.02f;
}
