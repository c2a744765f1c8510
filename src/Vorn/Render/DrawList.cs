namespace Vorn;

/// <summary>What the platform is to draw. Do not keep the list: it is reused.</summary>
public sealed class DrawList
{
    public List<DrawPass> Passes { get; } = [];
    public List<DrawItem> Items { get; } = [];
    public List<Light> Lights { get; } = [];

    /// <summary>True for a whole frame; false for a single camera that draws on demand.</summary>
    public bool IsFrame { get; internal set; }
}
