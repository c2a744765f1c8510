namespace Vorn;

/// <summary>What a frame draws, for the platform and for tests. Do not keep the list: it is reused.</summary>
public sealed class DrawList
{
    public List<DrawPass> Passes { get; } = [];
    public List<DrawItem> Items { get; } = [];
    public List<Light> Lights { get; } = [];

    /// <summary>The whole picture of a frame; false when a camera draws once on demand.</summary>
    public bool IsFrame { get; internal set; }
}
