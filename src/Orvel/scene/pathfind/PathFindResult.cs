using Vorn.Lua;

namespace OrvelPathFind;

/// <summary>The cells of a way, from the first step to the end.</summary>
[Script("OrvelPathFind.PathFindResult")]
public sealed class PathFindResult
{
    public static readonly PathFindResult None = new();

    public bool isHavePath;
    public readonly List<GridCell> paths = [];

    public override string ToString() =>
        isHavePath ? "path=" + string.Concat(paths.Select(cell => cell + ",")) : "no path";
}
