namespace Orvel;

/// <summary>How a pet keeps up with its owner. Distances are in metres, speeds in metres a second.</summary>
public sealed class PetTrackConf
{
    /// <summary>On the ground: a pet that stands starts to follow when its owner is farther away.</summary>
    public float beginfollowdist;

    /// <summary>How far behind the owner the point lies to which the pet runs.</summary>
    public float followdist;
    public float speedmax;
    public float accelerate;

    /// <summary>Nearer to that point than this, it slows down.</summary>
    public float brakedist;

    /// <summary>Farther from that point than this, the pet jumps close to it.</summary>
    public float blinkdist = 9999;
    public bool stickground;
}
