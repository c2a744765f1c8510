using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

// Walking through a stage as somebody would who sees its walls and pits.
abstract partial class Leg
{
    /// <summary>The hero keeps this far from a wall or a pit beside his way, in metres.</summary>
    const float Clearance = 0.3f;
    const float ProbeStep = 0.25f;
    const float HighestStep = 0.5f;
    const float NoGround = -100;

    /// <summary>Steers the hero to a place on the ground, round whatever is in the way.</summary>
    protected Step WalkTo(float x, float z, float within = 0.3f) =>
        new(
            $"the hero has walked to {x}, {z}",
            () =>
            {
                var to = new Vector2(x, z);
                bool there = Vector2.Distance(OnGround(Hero.GetPos()), to) < within;
                if (there)
                    Hand.LiftAll();
                else
                    Steer(WayTo(Hero, to));
                return there;
            },
            30,
            Quick: true
        );

    protected static Vector2 OnGround(Vector3 at) => new(at.X, at.Z);

    /// <summary>Where to point the stick: straight at the place, else at the farthest free point of a path.</summary>
    static Vector2 WayTo(PlayerObj hero, Vector2 to)
    {
        var from = OnGround(hero.GetPos());
        if (!IsFree(from, to) && Battle.Cur!.mPathFinder?.FindPath(from, to, 0) is { bSucc: true } path)
            to = path.At(path.lstPos.FindLastIndex(point => IsFree(from, point)));
        return Num.Unit(to - from);
    }

    static bool IsFree(Vector2 from, Vector2 to)
    {
        var ahead = Num.Unit(to - from);
        var aside = new Vector2(ahead.Y, -ahead.X) * Clearance;
        for (float gone = ProbeStep; gone < Vector2.Distance(from, to); gone += ProbeStep)
        {
            var at = from + ahead * gone;
            if (!IsEven(at + aside) || !IsEven(at - aside))
                return false;
        }
        return true;
    }

    static bool IsEven(Vector2 at) => MathF.Abs(GameSceneEnvironment.CalcGroundY(at.X, at.Y, NoGround)) < HighestStep;
}
