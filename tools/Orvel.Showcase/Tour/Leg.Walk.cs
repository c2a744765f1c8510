using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

// Walking through a stage as somebody would who sees its walls and pits.
abstract partial class Leg
{
    /// <summary>Steers the hero to a position on the ground, round whatever is in the way.</summary>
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

    /// <summary>The direction in which the stick has to point.</summary>
    static Vector2 WayTo(PlayerObj hero, Vector2 to)
    {
        var from = OnGround(hero.GetPos());
        return Num.Unit(Battle.Cur!.mPathFinder!.FirstStretch(from, to) - from);
    }
}
