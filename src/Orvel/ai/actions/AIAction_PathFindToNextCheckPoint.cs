/*
 * Chains path walks along the stage's waypoints. The first update picks the starting point, GoTo
 * stores a point and searches the path to it, and Steer follows that path, reports each arrival to
 * the battle and moves on to the next index. The run ends when no waypoint is left, the character
 * is busy or the path gives out. A failed search does not end it: the action stays at work with
 * IsLost true.
 */
namespace Orvel;

/// <summary>Runs the player's hero through the stage, from each waypoint to the next.</summary>
public sealed class AIAction_PathFindToNextCheckPoint : AIPathAction<AIAction_PathFindToNextCheckPoint>
{
    const float Reached = 1;

    SceneWayPoint? mCurWP;

    public static AIAction_PathFindToNextCheckPoint CreateNew()
    {
        var made = Take();
        made.fTimeOut = float.MaxValue;
        made.bEnded = false;
        return made;
    }

    /// <summary>No path to the current waypoint was found, and the hero stands.</summary>
    internal bool IsLost => mCurWP != null && !HasPath;

    SceneWayPointMgr? WayPoints => mPlayer?.Battle?.mGameScene?.mWayPtMgr;

    public override void UpdateFirst()
    {
        if (!mPlayer.IsAlive())
            return;

        var at = mPlayer.GetPos();
        var first = WayPoints?.FindNearestWayPoint(at.X, at.Z, true);
        // A waypoint the hero already stands at is skipped without being reported to the battle:
        // within distance 1 of index 2, the run asks for index 3.
        if (first != null && IsAt(mPlayer, first))
            first = WayPoints!.At(first.nIndex + 1);
        GoTo(mPlayer, first);
    }

    static bool IsAt(PlayerObj player, SceneWayPoint point) =>
        player.GroundWayTo(point.GetPos()).LengthSquared() <= Reached * Reached;

    void GoTo(PlayerObj player, SceneWayPoint? point)
    {
        mCurWP = point;
        if (point == null)
        {
            End();
            return;
        }
        FindPath(player, point.GetPos(), endRange: 0);
        // Steer returns early while there is no path, so the previous direction has to be cleared
        // here.
        if (!HasPath)
            StopSteering();
    }

    protected override void Steer(PlayerObj player, PlayerInput input, float dt)
    {
        if (!mCurWP.IsAlive() || IsBusy)
        {
            End();
            return;
        }
        if (IsAt(player, mCurWP))
        {
            var reached = mCurWP;
            player.Battle?.PlayerSelfArriveAtWayPt(reached.nIndex);
            // The stage may have cleared the queue, and with it this action.
            if (mCurWP == reached)
                GoTo(player, WayPoints?.At(reached.nIndex + 1));
            return;
        }
        if (!HasPath)
            return;

        // An index equal to the number of points is still accepted, since FollowPath steps past a
        // point once it is near. Going to null also clears mCurWP, so IsLost is false afterwards.
        if (!FollowPath(player, input) || nPathFindPtIndex > mPathFindRes!.lstPos.Count)
            GoTo(player, null);
        else if ((ePlayerState)player.GetState() is ePlayerState.move or ePlayerState.stand or ePlayerState.pose)
            player.mStateMgr?.SetStateByType((int)ePlayerState.movefast);
    }

    public override void Release()
    {
        mCurWP = null;
        base.Release();
    }
}
