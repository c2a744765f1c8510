/*
 * Checks how hit effects are placed, limited and used again, and how debug shapes turn into lines.
 * The constructor sets two fighters 3 apart, and Spark sends one fixed hit between them through
 * the effect manager. Effects on show are in lstActiveHitEff, and Update moves those that have run
 * out to epInactiveEff, from where a later hit takes them. Some additions are left to chance, so
 * the tests on numbers repeat them and check ranges.
 */
namespace Orvel.Tests;

/// <summary>The effects that hits show, and how many there may be at once.</summary>
public sealed class SparkTests : FightState
{
    readonly PlayerObj attacker;
    readonly PlayerObj victim;
    HitEffectMgr Effects => fight.mHitEffMgr!;

    public SparkTests()
    {
        Enter();
        (attacker, victim) = (Fighter(1, 1), Fighter(2, 2, new(0, 0, 3)));
    }

    /// <summary>
    /// A spark is not certain to appear: the file, the bind point, the override on the victim and
    /// the number already on show can each prevent it.
    /// </summary>
    void Spark(string file = "spark", float forward = 0, string point = "Head") =>
        Effects.AddHitEffect_Player(
            new()
            {
                file = file,
                moveforward = forward,
                sTargBindPt = point,
                scale = 2,
            },
            new()
            {
                plAttacker = attacker,
                plTarget = victim,
                vHitPos = new(1, 1, 3),
                nAttackFace = 90,
            }
        );

    [Fact]
    public void A_hit_effect_is_placed_by_its_record_and_used_again()
    {
        Spark();
        var spark = (EfHitBase)Assert.Single(Effects.lstActiveHitEff);
        var start = spark.mStartParam!;
        Assert.Equal("spark", spark.Node.Name);
        Assert.Equal((90, 2), (start.fFace, start.fScale));
        // The offset is kept relative to the bind point, so the two together give the place of the
        // hit.
        Assert.Equal(new Vector3(1, 1, 3), start.trTarg!.Position + start.vOffset);
        // This override and the missing bind point "Tail" further down each keep a spark from
        // being added, so the list still holds the first one.
        victim.mUstateMgr!.mUstateAttr.sBehitEffectOverride = "nothing";
        Spark();
        victim.mUstateMgr.mUstateAttr.sBehitEffectOverride = "";
        Spark("spark", 0, "Tail");
        Assert.Single(Effects.lstActiveHitEff);
        Effects.Update(0.3f, 1);
        Effects.Update(0.3f, 1);
        Assert.Equal(
            (0, 1, false),
            (Effects.lstActiveHitEff.Count, Effects.epInactiveEff.lstEff.Count, spark.Node.Active)
        );
        Spark();
        Assert.Same(spark, Assert.Single(Effects.lstActiveHitEff));
        BattleDebug.bHideHitEff = true;
        Spark();
        Assert.Single(Effects.lstActiveHitEff);
    }

    [Fact]
    public void The_more_hit_effects_there_are_the_fewer_are_added()
    {
        int Coming(int there)
        {
            // Empties the list, or the fillers of one call would add to those of the next.
            Effects.NotifySceneChanged();
            for (int i = 0; i < there; i++)
                Effects.lstActiveHitEff.Add(victim.Node.Add<EfObj>());
            return Enumerable.Range(0, 1000).Count(_ => Effects._CheckAddHitEffect());
        }
        // Up to 5 effects each new one is let in, and at 20 none. In between it is chance, about
        // half at 6 and a third at 13, so the ranges below are wide.
        Assert.Equal((1000, 0), (Coming(5), Coming(20)));
        Assert.InRange(Coming(6), 400, 600);
        Assert.InRange(Coming(13), 250, 410);
    }

    [Fact]
    public void There_are_never_more_hit_effects_than_their_budget()
    {
        ClientSettings.nHitEffectBugdet = 3;
        for (int i = 0; i < 50; i++)
            Spark();
        Assert.Equal(3, Effects.lstActiveHitEff.Count);
        var oldest = Effects.lstActiveHitEff[0];
        Effects.Update(0.25f, 1);
        // Goes on until the oldest spark has given way or 50 hits are spent, as a single hit may
        // be turned down by chance.
        for (int i = 0; i < 50 && oldest.Node.Active && Effects.lstActiveHitEff[0] == oldest; i++)
            Spark();
        Assert.True(Effects.lstActiveHitEff.Count is 2 or 3);
    }

    [Fact]
    public void Developers_see_circles_cylinders_and_boxes_as_lines()
    {
        int Lines(Action draw)
        {
            DebugLines.All.Clear();
            draw();
            return DebugLines.All.Count;
        }
        Assert.Equal(
            [1, 1, 10, 10, 24],
            [
                .. new Action[]
                {
                    () => BattleDebug.DrawCircleXZ(default, 0.05f),
                    () => BattleDebug.DrawCircleXZ(default, 0.1f),
                    () => BattleDebug.DrawCircleXZ(default, 1),
                    () => BattleDebug.DrawCircleXZ(default, -1),
                    () => BattleDebug.DrawCylinder(default, 1, 2),
                }.Select(Lines),
            ]
        );
        // The box is queued while drawing is off, and is still there once nShowDebug is set.
        BattleDebug.QueueDebugBox(default, new(2, 4, 6), 0);
        Assert.Equal(0, Lines(BattleDebug.DrawGizmos));
        BattleDebug.nShowDebug = 1;
        Assert.Equal(12, Lines(BattleDebug.DrawGizmos));
        Assert.Equal(new Vector3(2, 4, 6), DebugLines.All.Select(line => line.To).Aggregate(Vector3.Max));
        // A box has four edges of each length, 48 in all. With the largest corner at (2, 4, 6) it
        // therefore reaches from the origin to its size, not to both sides of it.
        Assert.Equal(4 * (2 + 4 + 6), DebugLines.All.Sum(line => Vector3.Distance(line.From, line.To)));
        Frames(1);
        // Each line becomes four vertices of the mesh.
        Assert.Equal(12, Scenes.Find("DebugLines")!.Get<MeshRenderer>()!.Mesh!.VertexCount / 4);
    }
}
