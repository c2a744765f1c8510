namespace Vorn;

public sealed partial class Node
{
    public Node? Parent => null;
    public int ChildCount => 0;
    public int Index { get; set; }
    public Node Child(int i) => throw new ArgumentOutOfRangeException(nameof(i));
    public void MoveUnder(Node? parent, bool keepWorld) { }
    /// <summary>Names level by level, exact, inactive ones included.</summary>
    public Node? Find(string path) => null;
}
