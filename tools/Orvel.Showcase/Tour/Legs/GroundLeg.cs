using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Things that an author's stage may have, but no stage of the sample game has: steps, raised ground, and a deep fall
/// without way points. All of it is laid into the practice room. Also a walk at a low frame rate.
/// </summary>
sealed class GroundLeg : MovesLeg
{
    const int Footman = 201;
    const int Thrower = 202;

    static Battle Battle => Orvel.Battle.Cur!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterEmptyPractice();
        yield return Step();
        yield return Raised();
        yield return Ledge();
        yield return Fall();
        yield return SlowMachine();
        yield return OtherModel();
    }

    static Node Block(Vector3 at, Vector3 size)
    {
        var block = new Node("block") { Position = at, Layer = Layers.Number("Ground") };
        block.Add<BoxSolid>().Size = size;
        var shape = new ShapeBuilder { Color = Palette.Clay };
        shape.Box(size, 0.02f);
        var look = block.Add<MeshRenderer>();
        look.Mesh = shape.Build("block");
        look.Shared = new Material(Shader.Find("Scene/Toon"));
        return block;
    }

    IEnumerable<object> Step()
    {
        Node step = Block(new(0, 0.15f, 0), new(4, 0.3f, 7));
        Hand.Hold(Key.D);
        bool fell = false;
        yield return Soon(
            "the hero is up",
            () =>
            {
                fell |= Hero.GetState() == (int)ePlayerState.fall;
                return Hero.GetPos().X > -1;
            }
        );
        Hand.Release(Key.D);
        Check(!fell, "he has walked up the step without a fall");
        yield return Picture("step");
        Engine.Destroy(step);
    }

    /// <summary>The enemy's own brain takes over again once the way is free, however high the ground lies.</summary>
    IEnumerable<object> Raised()
    {
        Node ground = Block(new(0, 0.6f, 0), new(12, 1.2f, 7));
        Battle.StartLogic("Detours", "");
        Hero.SetPos(new(-4, 1.3f, 0));
        PlayerObj enemy = Battle.SpawnSceneNPCInstance(Footman, 1, new(4, 1.3f, 0), 270, null)!;
        yield return Until("the enemy stands", () => Stands(enemy), 5);
        enemy.StartAI("s/AIDetour");
        yield return Soon("it has its own brain again", () => enemy.GetAIName() == enemy.sDefaultAIName);
        yield return Soon("it comes up", () => Away(enemy) < 3);
        Check(enemy.GetAIName() == enemy.sDefaultAIName, "it has kept it");
        yield return Picture("raised");
        Battle.InstantKillQuiet(enemy);
        Engine.Destroy(ground);
    }

    /// <summary>No way leads up to the hero, so the enemy goes on throwing.</summary>
    IEnumerable<object> Ledge()
    {
        Node ledge = Block(new(0, 0.3f, 0), new(5, 0.6f, 5));
        Battle.mPathFinder = new(Battle);
        Hero.SetPos(new(0, 0.7f, 0));
        PlayerObj enemy = Battle.SpawnSceneNPCInstance(Thrower, 1, new(6, 0.1f, 0.5f), 270, null)!;
        for (int throws = 1; throws <= 2; throws++)
        {
            yield return Until($"it throws tile {throws}", () => PlayerDef.IsAttackState(enemy.GetState()), 10);
            yield return Until("it stands", () => Stands(enemy), 5);
        }
        Battle.InstantKillQuiet(enemy);
        Engine.Destroy(ledge);
    }

    /// <summary>A hero who falls out of a stage without way points stands at its entrance again, alive.</summary>
    IEnumerable<object> Fall()
    {
        Battle.mGameScene!.mWayPtMgr.Init([]);
        Hero.mAttr!.SetHP(1.5f);
        Hero.SetPos(new(4, -4, 0));
        Vector3 entrance = Battle.mGameScene!.GetSceneZoneByName("entrance")!.GetPos();
        yield return Soon("the hero is at the entrance", () => Vector3.Distance(Hero.GetPos(), entrance) < 0.5f);
        yield return Soon("he is on his feet", () => Stands(Hero));
        Check(Hero.GetHP() >= 1, "he has a life that can be shown");
        yield return Picture("fallen");
    }

    /// <summary>Also at 20 frames a second, the hero does not walk through an enemy but round it.</summary>
    IEnumerable<object> SlowMachine()
    {
        Hero.SetPos(new(-6, 0.1f, 0));
        PlayerObj enemy = Battle.SpawnSceneNPCInstance(Footman, 1, new(-4, 0.1f, 0), 270, null)!;
        yield return Until("the enemy stands", () => Stands(enemy), 5);
        enemy.StopAI();
        Tour.Game.Loop.FixedDelta = 3f / Tour.FrameRate;
        Hand.Hold(Key.D);
        float nearest = float.MaxValue;
        yield return Soon(
            "the hero is past the enemy",
            () =>
            {
                nearest = MathF.Min(nearest, Away(enemy));
                return Hero.GetPos().X > enemy.GetPos().X + 0.5f;
            }
        );
        Hand.Release(Key.D);
        Tour.Game.Loop.FixedDelta = 1f / Tour.FrameRate;
        Check(nearest > 0.5f, "he has kept his distance");
        Battle.InstantKillQuiet(enemy);
    }

    /// <summary>The model of another stage brings its walls and pits along.</summary>
    IEnumerable<object> OtherModel()
    {
        Vector2 behindWall = new(-9.6f, 2.2f);
        Vector2 before = new(-5, 2.2f);
        GameScenePathFinderResult Way() => Battle.mPathFinder!.FindPath(behindWall, before, 0);
        Check(
            Way() is { bSucc: true } way && way.lstPos.TrueForAll(point => point.Y > 0),
            "in the practice room the way is straight"
        );
        Battle.ForceChangeSceneModelBySceneIdx(KilnYard);
        yield return Pause(0.1f);
        Check(Way().lstPos.Exists(point => point.Y < 0), "in Kiln Yard it leads round the wall");
    }
}
