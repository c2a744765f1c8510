namespace Orvel;

/// <summary>
/// Moves a node about the place where it rests. Whatever else moves it, such as a window of another size, moves that
/// place.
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
