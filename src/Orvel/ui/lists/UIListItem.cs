namespace Orvel;

/// <summary>The base of every row that a list shows.</summary>
public class UIListItem : Component
{
    /// <summary>Whatever the screen binds to the row.</summary>
    [NotData]
    public object? data;
}
