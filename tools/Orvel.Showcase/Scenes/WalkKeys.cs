using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>The keys W, A, S and D, for scenes in which they steer somebody.</summary>
static class WalkKeys
{
    /// <summary>x to the right and y away from the camera, each -1, 0 or 1.</summary>
    public static Vector2 Way => new(Axis(Key.A, Key.D), Axis(Key.S, Key.W));

    static int Axis(Key less, Key more) => (Input.Held(more) ? 1 : 0) - (Input.Held(less) ? 1 : 0);
}
