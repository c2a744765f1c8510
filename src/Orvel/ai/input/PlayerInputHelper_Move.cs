namespace Orvel;

/// <summary>Walks the character to a position, then rests until it gets another one.</summary>
public class PlayerInputHelper_Move : PlayerInputHelper
{
    /// <summary>The character stops when the rest of the way would take fewer frames than this.</summary>
    const int FramesToArrive = 4;

    public float fDestX;
    public float fDestZ;

    public PlayerInputHelper_Move(PlayerInput owner)
        : base(owner) => bUpdateInHoldLogic = true;

    public static PlayerInputHelper_Move BeginHelpMove(PlayerInput inp, float destx, float destz)
    {
        if (inp.mHelper is not PlayerInputHelper_Move move)
        {
            inp.RemoveHelper();
            move = new(inp);
            inp.mHelper = move;
        }
        move.StartMove(destx, destz);
        return move;
    }

    public void StartMove(float x, float z)
    {
        bActive = true;
        fDestX = x;
        fDestZ = z;
    }

    public override void DoUpdate()
    {
        if (!bActive || !mPlayer.IsAlive())
            return;

        var way = new Vector2(fDestX, fDestZ) - mPlayer.GroundPos();
        float nearEnough = (mPlayer.mAttr?.MoveSpeed ?? 0) * Clock.Delta * FramesToArrive;
        if (way == default || way.Length() < nearEnough)
        {
            bActive = false;
            mOwner.ClearOnce();
            return;
        }
        mOwner.SteerTo(way);
        mOwner.mfDirX = mOwner.mfDirXOuter;
        mOwner.mfDirZ = mOwner.mfDirZOuter;
    }

    public override void OnRemove() => mOwner.ClearOnce();
}
