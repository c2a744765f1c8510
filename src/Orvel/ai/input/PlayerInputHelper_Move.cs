namespace Orvel;

/// <summary>Walks the character to a place. Once there it rests until it gets another one.</summary>
public class PlayerInputHelper_Move : PlayerInputHelper
{
    public float fDestX;
    public float fDestZ;

    public PlayerInputHelper_Move(PlayerInput owner)
        : base(owner) => bUpdateInHoldLogic = true;

    public static PlayerInputHelper_Move BeginHelpMove(PlayerInput inp, float destx, float destz)
    {
        if (inp.mHelper is not PlayerInputHelper_Move move)
        {
            inp.RemoveHelper();
            inp.mHelper = move = new(inp);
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

        var at = mPlayer.GetPos();
        var way = new Vector2(fDestX - at.X, fDestZ - at.Z);
        float length = way.Length();
        // What a few frames cover is near enough.
        if (length == 0 || length < (mPlayer.mAttr?.MoveSpeed ?? 0) * Clock.Delta * 4)
        {
            bActive = false;
            mOwner.ClearOnce();
            return;
        }
        way /= length;
        (mOwner.mfDirX, mOwner.mfDirZ) = (mOwner.mfDirXOuter, mOwner.mfDirZOuter) = (way.X, way.Y);
    }

    public override void OnRemove() => mOwner.ClearOnce();
}
