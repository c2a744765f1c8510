namespace Orvel;

/// <summary>
/// Moves a piece that flies off a character, with some of the character's speed. Slow motion slows the piece too.
/// </summary>
public sealed class FreeFly : Component
{
    public Vector3 vInitSpeed;

    /// <summary>The fraction of the character's speed that the piece takes along.</summary>
    public ValueRange vrInheritSpeed;
    public float fMaxInitSpeed = 50;

    /// <summary>The fraction of the speed that is lost in a second.</summary>
    public float mSpeedDamping = 0.3f;

    /// <summary>Added to the upward speed every second.</summary>
    public float mGravity;
    public Vector3 vRandSpeed;
    public bool bRotate;

    /// <summary>Spins about its own z axis.</summary>
    public Node? trRot;
    public ValueRange vRotSpeed;
    public float fRotDamping = 0.2f;

    /// <summary>Looks where the piece flies.</summary>
    public Node? trRotToSpeed;
    public float fPauseTimeAtStart;

    /// <summary>Never read, like the two values below: pieces do not bounce, they fly through everything.</summary>
    public bool bBounce;
    public float fBounceStr = 0.6f;
    public float fBounceFriction = 0.3f;

    [NotData]
    public float fRotSpeed;

    [NotData]
    public float fRotAngle;

    [NotData]
    public float fTime;

    [NotData]
    public Vector3 mCurSpeed;

    protected override void OnRenewed()
    {
        mCurSpeed = default;
        fRotSpeed = 0;
        fRotAngle = 0;
        fTime = 0;
    }

    public void Fly(Vector3 pos, Vector3 inherit_speed)
    {
        var speed = vInitSpeed + inherit_speed * vrInheritSpeed.RandValue();
        speed.Z = 0;
        float length = speed.Length();
        if (length > fMaxInitSpeed && length > 0)
            speed *= fMaxInitSpeed / length;
        mCurSpeed = speed + Rng.InCube() * vRandSpeed;
        fTime = 0;
        Node.Position = pos;
        fRotSpeed = bRotate ? vRotSpeed.RandValue() : 0;
        fRotAngle = bRotate ? Rng.Range(0f, 360f) : 0;
        FaceSpeed();
    }

    /// <summary>The fraction of a speed that is left after some seconds. A damping above 1 counts as 1.</summary>
    static float Kept(float damping, float seconds) => MathF.Pow(MathF.Max(1 - damping, 0), seconds);

    void FaceSpeed()
    {
        if (trRotToSpeed.IsAlive())
            trRotToSpeed.Rotation = Num.LookRotation(mCurSpeed);
    }

    protected override void OnLateStep()
    {
        float delta = Clock.Delta * (GameContext.mCurGameMode?.mModeTiming.fOverallTimeScale ?? 1);
        fTime += delta;
        if (fTime < fPauseTimeAtStart)
            return;

        mCurSpeed.Y += delta * mGravity;
        mCurSpeed *= Kept(mSpeedDamping, delta);
        fRotSpeed *= Kept(fRotDamping, delta);
        Node.Position += mCurSpeed * delta;
        if (bRotate)
        {
            fRotAngle += delta * fRotSpeed;
            if (trRot.IsAlive())
                trRot.LocalEuler = new(0, 0, fRotAngle);
        }
        if (mCurSpeed.LengthSquared() > 0.01f)
            FaceSpeed();
    }
}
