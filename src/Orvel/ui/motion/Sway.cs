namespace Orvel;

/// <summary>
/// Moves a node around its resting position. If something else moves the node, such as a window of another size, the
/// resting position moves along.
/// </summary>
struct Sway
{
    Node? node;
    Vector3 put;

    internal void Put(Node moved, ref Vector3 rest, Vector3 way)
    {
        if (node == moved)
            rest += moved.LocalPosition - put;
        node = moved;
        put = rest + way;
        moved.LocalPosition = put;
    }
}
