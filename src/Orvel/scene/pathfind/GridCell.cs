namespace OrvelPathFind;

/// <summary>A column and a row of the grid.</summary>
public readonly record struct GridCell(int x, int y)
{
    public override string ToString() => $"[{x},{y}]";
}
