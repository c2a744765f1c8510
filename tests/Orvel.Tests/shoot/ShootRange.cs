using Vorn.Tests;

namespace Orvel.Tests;

/// <summary>
/// A running fight with two fighters and projectiles that a test writes itself. Steps are frames of a state, 50 a
/// second.
/// </summary>
public abstract class ShootRange : FightState
{
    const string Hits = """
        <Root><HitProList>
          <HitPro id="1"><Damage Attack="1"/><HitProc type="Default" DestState="30"/></HitPro>
          <HitPro id="2"><Damage Attack="1"/><HitProc type="Default" DestState="30"/></HitPro>
        </HitProList></Root>
        """;

    protected readonly PlayerObj archer;
    protected readonly PlayerObj victim;

    protected ShootRange(params (string Name, string Text)[] texts)
        : base([("HitPro", Hits), .. texts])
    {
        _ = PlayerHitProMgr.Instance(); // before Define takes its text away
        Enter();
        archer = Fighter(1, 1);
        victim = Fighter(2, 2, new(0, 0, 5));
        victim.mAttr!.mBattleAttr.dodge = -1;
        victim.mAttr.mBattleAttr.hpmax = 1000;
        victim.SetHPToMax();
        Frames(20);
    }

    protected ShootMgr Shoots => fight.mShootMgr!;

    /// <summary>Replaces all projectiles.</summary>
    protected static void Define(string shoots)
    {
        FillConfig(("ShootConf", $"<Root>{shoots}</Root>"));
        ShootConfMgr.Instance().Reload();
    }

    /// <summary>Defines a projectile with these states, and fires it along z from a metre above the ground.</summary>
    protected ShootObj Fire(string states, Component? target = null, PlayerObj? owner = null, string fps = "")
    {
        Define($"""<Shoot id="1" tag="t">{states}</Shoot>""");
        return Fire(1, target, owner, fps);
    }

    protected ShootObj Fire(int id, Component? target = null, PlayerObj? owner = null, string fps = "") =>
        Shoots.Fire(
            id,
            new()
            {
                mPlayer = owner,
                vInitPos = new(0, 1, 0),
                vDir = Vector3.UnitZ,
                fDamageScale = 1,
                compTarget = target,
                mSkSS = default,
                fps = new(fps),
            }
        )!;

    /// <summary>Steps the projectiles and their hits alone.</summary>
    protected void Step(int count = 1, float frames = 1)
    {
        for (int i = 0; i < count; i++)
        {
            Shoots.UpdateLogicFrame(frames / 50);
            fight.mAttackCollision!.Update();
        }
    }

    protected static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.002f, $"expected {expected}, not {actual}");
}
