/*
 * Blends a straight move with a sideways offset that grows and shrinks again along the way. Begin
 * creates the tween and leaves the set-up to MoveStart; all positions are read and written through
 * Place, in world or local space.
 */
namespace Orvel;

/// <summary>
/// Moves its node along an arc. Halfway, the node is off the straight line by <see cref="midoffset"/>.
/// </summary>
public sealed class TweenPositionPara : Tween
{
    public Vector3 from;
    public Vector3 to;
    public Vector3 midoffset;
    public bool worldSpace;

    public static TweenPositionPara Begin(
        Node go,
        float duration,
        Vector3 pos,
        Vector3 midoffset,
        bool worldSpace = false
    )
    {
        var tween = Begin<TweenPositionPara>(go, duration);
        tween.MoveStart(duration, pos, midoffset, worldSpace);
        return tween;
    }

    public void MoveStart(float duration, Vector3 pos, Vector3 midoffset, bool worldSpace)
    {
        // Has to be set first, since Place reads the start in the space that this flag selects.
        this.worldSpace = worldSpace;
        SetStartToCurrentValue();
        to = pos;
        this.midoffset = midoffset;
        Seconds = duration;
        EndIfInstant();
    }

    public void SetStartToCurrentValue() => from = Place;

    public void SetEndToCurrentValue() => to = Place;

    public void SetCurrentValueToStart() => Place = from;

    public void SetCurrentValueToEnd() => Place = to;

    protected override void Apply(float factor, bool finished)
    {
        // Runs from -1 to 1, so 1 - side * side is 0 at both ends and 1 halfway. At factor 0.25,
        // side is -0.5 and the node has 0.75 of midoffset.
        float side = 2 * factor - 1;
        Place = from * (1 - factor) + to * factor + midoffset * (1 - side * side);
    }

    Vector3 Place
    {
        get => worldSpace ? Node.Position : Node.LocalPosition;
        set
        {
            if (worldSpace)
                Node.Position = value;
            else
                Node.LocalPosition = value;
        }
    }
}
