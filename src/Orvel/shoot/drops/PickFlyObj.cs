namespace Orvel;

/// <summary>
/// A flier: a small thing that is thrown up, then flies to <see cref="trFollow"/> and is collected there.
/// </summary>
public sealed class PickFlyObj : Component
{
    const float DampingStep = 0.02f;

    /// <summary>How far its throw may lean to the side, in degrees.</summary>
    public float fRandAngleY;
    public ValueRange frSpeed;

    /// <summary>Seconds from the throw until it is drawn to <see cref="trFollow"/>.</summary>
    public ValueRange frAttractTime;
    public float fAttractForce = 1;
    public float fDamping = 0.02f;
    public float fCollectRadius = 0.5f;
    public Node? trFollow;
    public PickFlyEndParam? mEndParam;
    public bool bTracking { get; private set; }
    public Vector3 vCurSpeed { get; private set; }
    public bool bIsEnded { get; private set; }

    protected override void OnRenewed()
    {
        bIsEnded = bTracking = false;
        vCurSpeed = default;
    }

    protected override void OnFirstStep() => Run(Throw());

    IEnumerator<Wait> Throw()
    {
        bIsEnded = bTracking = false;
        if (!trFollow.IsAlive())
            yield break;

        float speed = frSpeed.RandValue();
        float lean = float.DegreesToRadians(Rng.Range(-fRandAngleY, fRandAngleY));
        vCurSpeed = new(speed * MathF.Sin(lean), speed * MathF.Cos(lean), 0);
        yield return Wait.Seconds(frAttractTime.RandValue());
        bTracking = true;
    }

    public void DoUpdate(float dt)
    {
        // A flier that has arrived may still be stepped: the manager takes back only one of them in each step.
        if (bIsEnded)
            return;

        if (bTracking && trFollow.IsAlive())
        {
            var way = trFollow.Position - Node.Position;
            if (way.Length() < fCollectRadius)
                _Collect(trFollow.Position);
            else
                vCurSpeed += Num.Unit(way) * (fAttractForce * dt);
        }
        Node.Position += vCurSpeed * dt;
        vCurSpeed *= MathF.Pow(MathF.Max(1 - fDamping, 0), dt / DampingStep);
    }

    void _Collect(Vector3 at)
    {
        bIsEnded = true;
        GameAudioMgr.Instance.TriggerSimple("GoldPick");
        Battle.Cur?.SpawnPubEffect_Sync("itemdrop/GoldCollect", at, 0, 0);
        var param = mEndParam;
        mEndParam = null; // not for the next flight
        if (param is { plTarget: { } pl } end && pl.IsAlive())
            pl.mUstateMgr?.AddUstate(end.nUstateID, end.fUstateDur, end.fUstateStr, end.nUstateStack, null, null);
    }
}
