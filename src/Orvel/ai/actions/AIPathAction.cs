/*
 * Keeps a found path and the index of the point to walk to. Subclasses call FindPath, which
 * restarts at index 0, and then FollowPath once per update. Release drops both, so that a reused
 * action does not start on an old path.
 */
namespace Orvel;

/// <summary>Walks along a path that the battle's path finder has found.</summary>
public abstract class AIPathAction<T> : AIMoveAction<T>
    where T : AIPathAction<T>, new()
{
    const float NearPoint = 0.5f;

    protected GameScenePathFinderResult? mPathFindRes;
    protected int nPathFindPtIndex = -1;

    protected void FindPath(PlayerObj player, Vector3 to, int endRange)
    {
        mPathFindRes = player.Battle?.mPathFinder?.FindPath(player.GroundPos(), new(to.X, to.Z), endRange);
        nPathFindPtIndex = 0;
    }

    protected bool HasPath => mPathFindRes is { bSucc: true };

    /// <summary>Steers to the next point; false when there is none.</summary>
    protected bool FollowPath(PlayerObj player, PlayerInput input)
    {
        if (!HasPath || mPathFindRes!.lstPos.Count == 0)
            return false;

        var at = player.GroundPos();
        // The path finder's result may change the index; a negative one means there is no point
        // left to steer to.
        var next = mPathFindRes.GetNextPathPoint(at, nPathFindPtIndex, out nPathFindPtIndex);
        if (nPathFindPtIndex < 0)
            return false;

        var way = next - at;
        input.SteerTo(way);
        // Within 0.5 of the point, the next update asks for the following one.
        if (way.Length() <= NearPoint)
            nPathFindPtIndex++;
        return true;
    }

    public override void Release()
    {
        mPathFindRes = null;
        nPathFindPtIndex = -1;
        base.Release();
    }
}
