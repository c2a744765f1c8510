namespace Orvel.Packing;

/// <summary>How a body gets from one pose to the next.</summary>
enum Ease
{
    /// <summary>Starts and ends at rest.</summary>
    Both,

    /// <summary>Gathers speed.</summary>
    In,

    /// <summary>Comes to rest.</summary>
    Out,

    /// <summary>Goes most of the way in the first third of the time: a blow.</summary>
    Snap,

    /// <summary>Goes past the end and comes back: a heavy stop.</summary>
    Over,
    Even,
}

static class Eases
{
    public static float At(this Ease ease, float t) =>
        ease switch
        {
            Ease.Both => t * t * (3 - 2 * t),
            Ease.In => t * t,
            Ease.Out => 1 - (1 - t) * (1 - t),
            Ease.Snap => 1 - MathF.Pow(1 - t, 5),
            Ease.Over => 1 + 2.2f * MathF.Pow(t - 1, 3) + 1.2f * (t - 1) * (t - 1),
            _ => t,
        };
}
