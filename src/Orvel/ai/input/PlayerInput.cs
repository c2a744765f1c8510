namespace Orvel;

/// <summary>The virtual controller of a character: whoever decides writes here, and the character only looks here.</summary>
public partial class PlayerInput(PlayerObj? owner = null)
{
    static readonly Vector3 NoTap = new(0, -999, 0);

    /// <summary>The direction that counts in this step.</summary>
    public float mfDirX;
    public float mfDirZ;

    /// <summary>What steering code writes; it counts from the next step on.</summary>
    public float mfDirXOuter;
    public float mfDirZOuter;
    public PlayerObj? mOwner = owner;

    /// <summary>Steers by itself while it is there.</summary>
    public PlayerInputHelper? mHelper;
    public float fScreenTapResetTimeRemain;
    public Vector3 vScreenTapWorldPos = NoTap;
    public float fUIInputIdleTime;

    public virtual void DoUpdate(float tm)
    {
        mHelper?.DoUpdate();
        mfDirX = mfDirXOuter;
        mfDirZ = mfDirZOuter;
        _UpdateTap(tm);
    }

    public void _UpdateTap(float tm)
    {
        if (fScreenTapResetTimeRemain <= 0 || (fScreenTapResetTimeRemain -= tm) > 0)
            return;

        fScreenTapResetTimeRemain = 0;
        vScreenTapWorldPos = NoTap;
    }

    public virtual void ClearOnce()
    {
        fScreenTapResetTimeRemain = 0;
        vScreenTapWorldPos = NoTap;
        mfDirX = mfDirZ = mfDirXOuter = mfDirZOuter = 0;
    }

    /// <summary>Has the character walk that way from the next step on; no way stops it.</summary>
    public void SteerTo(Vector2 way)
    {
        float length = way.Length();
        (mfDirXOuter, mfDirZOuter) = length > 1e-5f ? (way.X / length, way.Y / length) : (0, 0);
    }

    public virtual bool HaveDirInput() => MathF.Abs(mfDirX) > 0.0001f || MathF.Abs(mfDirZ) > 0.0001f;

    public virtual Vector2 GetDirInput() => new(mfDirX, mfDirZ);

    // Only the own hero has buttons.
    public virtual bool AttackKeyDown(int skindex) => false;

    public virtual Vector2 GetAttackDrag(int skindex) => default;

    public virtual bool AttackKeyJustPressed(int skindex) => false;

    public virtual bool AttackKeyJustReleased(int skindex) => false;

    public virtual bool GetTapPos(out float x, out float y, out float z)
    {
        x = vScreenTapWorldPos.X;
        y = vScreenTapWorldPos.Y;
        z = vScreenTapWorldPos.Z;
        return y >= -100;
    }

    public void RemoveHelper()
    {
        mHelper?.OnRemove();
        mHelper = null;
    }
}
