namespace Orvel;

/// <summary>Follows a target round walls and gaps, and looks for a new way once a second.</summary>
public sealed class AIAction_MoveToPlayerPathFind : AIPathAction<AIAction_MoveToPlayerPathFind>
{
    const float SearchInterval = 1;

    public GameSceneEntity? mTarg;
    public float fRange;
    float fLastPathFindEllaps;

    public static AIAction_MoveToPlayerPathFind CreateNew(GameSceneEntity? trTarget, float range, float fTimeOut)
    {
        var made = Take();
        made.mTarg = trTarget;
        made.fTimeOut = fTimeOut;
        made.bEnded = false;
        // The path may end one cell away from the target, so a smaller range might never be reached.
        made.fRange = MathF.Max(range, GameScenePathFinderProvider.fCellSize);
        return made;
    }

    public override void UpdateFirst() => Search();

    void Search()
    {
        fLastPathFindEllaps = 0;
        if (mPlayer.IsAlive() && mTarg.IsAlive())
            FindPath(mPlayer, mTarg.GetPos(), endRange: 1);
    }

    protected override void Steer(PlayerObj player, PlayerInput input, float dt)
    {
        if (!mTarg.IsAlive() || IsBusy || IsLate)
        {
            End();
            return;
        }
        fLastPathFindEllaps += dt;
        if (fLastPathFindEllaps > SearchInterval)
            Search();

        bool arrived = player.GroundWayTo(mTarg.GetPos()).LengthSquared() <= fRange * fRange;
        if (arrived || !FollowPath(player, input))
            End();
    }

    public override void Release()
    {
        mTarg = null;
        base.Release();
    }
}
