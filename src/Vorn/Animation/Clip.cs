namespace Vorn;

public enum ClipEnd { Hold, Loop, Once }

/// <summary>Tracks over time for nodes, component fields and material properties.</summary>
public sealed class Clip : Asset
{
    public float Length { get; internal set; }
    public float Rate { get; internal set; } = 30f;
    public ClipEnd End { get; set; }
}
