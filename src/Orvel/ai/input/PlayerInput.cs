namespace Orvel;

/// <summary>The virtual controller of a character, by which AIs, the HUD and scripts steer it.</summary>
public class PlayerInput(PlayerObj? owner = null)
{
    const float DeadZone = 0.0001f;

    /// <summary>A tap position with a lower y stands for no tap.</summary>
    const float LowestTap = -100;
    static readonly Vector3 NoTap = new(0, -999, 0);

    /// <summary>The x of the movement input in this step.</summary>
    public float mfDirX;

    /// <summary>The z of the movement input in this step.</summary>
    public float mfDirZ;

    /// <summary>The x that steering code writes; it becomes <see cref="mfDirX"/> in the next step.</summary>
    public float mfDirXOuter;

    /// <summary>The z that steering code writes; it becomes <see cref="mfDirZ"/> in the next step.</summary>
    public float mfDirZOuter;
    public PlayerObj? mOwner = owner;

    /// <summary>Steers the character automatically, such as to a position; null for none.</summary>
    public PlayerInputHelper? mHelper;
    public float fScreenTapResetTimeRemain;
    public Vector3 vScreenTapWorldPos = NoTap;

    /// <summary>Seconds since the player last touched the controls; only a hero's controller counts them.</summary>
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
        if (fScreenTapResetTimeRemain <= 0)
            return;

        fScreenTapResetTimeRemain -= tm;
        if (fScreenTapResetTimeRemain <= 0)
            ForgetTap();
    }

    void ForgetTap()
    {
        fScreenTapResetTimeRemain = 0;
        vScreenTapWorldPos = NoTap;
    }

    public virtual void ClearOnce()
    {
        ForgetTap();
        mfDirX = mfDirZ = mfDirXOuter = mfDirZOuter = 0;
    }

    /// <summary>Has the character walk in this direction from the next step on; zero stops the character.</summary>
    public void SteerTo(Vector2 way)
    {
        float length = way.Length();
        bool moves = length > 1e-5f;
        mfDirXOuter = moves ? way.X / length : 0;
        mfDirZOuter = moves ? way.Y / length : 0;
    }

    public virtual bool HaveDirInput() => MathF.Abs(mfDirX) > DeadZone || MathF.Abs(mfDirZ) > DeadZone;

    public virtual Vector2 GetDirInput() => new(mfDirX, mfDirZ);

    // Only the controller of a hero has buttons.
    public virtual bool AttackKeyDown(int skindex) => false;

    public virtual Vector2 GetAttackDrag(int skindex) => default;

    public virtual bool AttackKeyJustPressed(int skindex) => false;

    public virtual bool AttackKeyJustReleased(int skindex) => false;

    public virtual bool GetTapPos(out float x, out float y, out float z)
    {
        x = vScreenTapWorldPos.X;
        y = vScreenTapWorldPos.Y;
        z = vScreenTapWorldPos.Z;
        return y >= LowestTap;
    }

    public void RemoveHelper()
    {
        mHelper?.OnRemove();
        mHelper = null;
    }
}
