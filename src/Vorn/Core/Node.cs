namespace Vorn;

/// <summary>An object of a scene together with its placement.</summary>
public sealed partial class Node : EngineObject
{
    public Node(string name = "", Node? parent = null) { Name = name; }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    /// <summary>The node's own flag.</summary>
    public bool Active { get; set; } = true;
    /// <summary>The own flag and all flags above, in a running scene.</summary>
    public bool IsLive => false;
    public void Persist() { }
    public void StopRoutines() { }
    public bool Send(string method, object? arg = null, bool required = false) => false;
    public static Node? Spawn(Node? source, Node? parent = null) => null;
    public static Node? Spawn(Node? source, Vector3 at, Quaternion turn, Node? parent = null) => null;
}
