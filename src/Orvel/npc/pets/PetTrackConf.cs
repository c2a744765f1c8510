namespace Orvel;

/// <summary>How a pet keeps up with its owner; distances in units, speeds a second.</summary>
public sealed class PetTrackConf
{
    /// <summary>On the ground: a pet that stands starts to follow when its owner is farther away.</summary>
    public float beginfollowdist;

    /// <summary>It goes for a point that far behind the owner.</summary>
    public float followdist;
    public float speedmax;
    public float accelerate;

    /// <summary>Nearer to that point than this, it slows down.</summary>
    public float brakedist;

    /// <summary>Farther from it than this, it jumps there.</summary>
    public float blinkdist = 9999;
    public bool stickground;
}
