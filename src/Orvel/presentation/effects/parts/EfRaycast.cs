namespace Orvel;

/// <summary>Has no effect. Its settings describe a line with a mark where it hits something.</summary>
public sealed class EfRaycast : Component
{
    public Node? trLine;
    public Node? trHit;
    public float fMargin = 0.02f;
}
