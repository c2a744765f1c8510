namespace Orvel;

/// <summary>How a pet keeps up with its owner. Distances are in metres, speeds in metres a second.</summary>
public sealed class PetTrackConf
{
    /// <summary>
    /// A standing pet starts to follow when its owner is farther away than this, measured on the ground.
    /// </summary>
    public float beginfollowdist;

    /// <summary>The pet runs to a point this far behind its owner.</summary>
    public float followdist;
    public float speedmax;
    public float accelerate;

    /// <summary>The pet slows down when it is nearer than this to the point behind its owner.</summary>
    public float brakedist;

    /// <summary>
    /// When the pet is farther than this from the point behind its owner, it teleports close to that point.
    /// </summary>
    public float blinkdist = 9999;
    public bool stickground;
}
