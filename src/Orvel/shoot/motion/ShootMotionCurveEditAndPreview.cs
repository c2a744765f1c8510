/*
 * Fires a projectile along the edited curve on request. EmitTempShoot starts a coroutine that
 * waits, spawns the projectile and stores it in mShoot in place of the previous one. OnStep then
 * drives its logic and visuals, and drops it once it asks to be destroyed.
 */
namespace Orvel;

/// <summary>A tool for designing a curve: lets a projectile fly along it, without a battle.</summary>
public sealed class ShootMotionCurveEditAndPreview : Component
{
    public ShootMotionConf_LineCurve conf = new();

    /// <summary>Without effect.</summary>
    public bool bNoX = true;

    /// <summary>Without effect.</summary>
    public bool bGizmos = true;
    public string sEff = "";
    public float fDelayFrame;
    public ShootObj? mShoot { get; private set; }

    public void EmitTempShoot() => Run(crEmit());

    IEnumerator<Wait> crEmit()
    {
        // The delay is in frames, 50 a second: 25 waits half a second.
        yield return Wait.Seconds(fDelayFrame / PlayerDef.PLAYER_ANM_FPS);
        if (ContentFiles.Load<Node>("Prefab/Battle/Shoot") is not { } template)
            yield break;
        if (Node.Spawn(template)?.Get<ShootObj>() is not { } shoot)
            yield break;

        // The motion adds only changes of the curve, so the first key has to go into the start
        // position. The shot faces along x, so the key's Z counts there: a key (0, 2, 3) starts it
        // 3 along x and 2 up.
        var first = conf.mCurve.GetPoint(0);
        // The old preview goes only once its successor exists, so a failed load leaves it flying.
        Drop();
        mShoot = shoot;
        shoot.Init(
            new()
            {
                mPlayer = null,
                mPro = new()
                {
                    arShootState =
                    [
                        new()
                        {
                            motion = conf,
                            eff = new() { sFile = sEff, fScale = 1 },
                        },
                    ],
                },
                vInitPos = Node.Position + new Vector3(first.Z, first.Y, first.X),
                vDir = Vector3.UnitX,
                fDamageScale = 1,
                compTarget = null,
                mSkSS = default,
                fps = null,
            },
            0
        );
    }

    protected override void OnStep()
    {
        if (mShoot.IsAlive())
        {
            mShoot.OnUpdateLogic(Clock.Delta);
            mShoot.OnUpdateVisual(Clock.Delta);
        }
        if (mShoot is { bWaitDestroy: true })
            Drop();
    }

    void Drop()
    {
        if (mShoot.IsAlive())
            Engine.Destroy(mShoot.Node);
        mShoot = null;
    }
}
