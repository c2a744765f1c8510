namespace Vorn;

/// <summary>Layer names; the game lists them in its options. Layer 0 is "Default", the game's own follow.</summary>
public static class Layers
{
    public const string Default = "Default";

    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name)
    {
        if (name == Default)
            return 0;

        return Engine.Current is { } engine && Array.IndexOf(engine.Options.Layers, name) is >= 0 and var i
            ? i + 1
            : -1;
    }

    /// <summary>One bit for each known name.</summary>
    public static int Mask(params string[] names)
    {
        int mask = 0;
        foreach (string name in names)
            if (Number(name) is >= 0 and var n)
                mask |= 1 << n;
        return mask;
    }
}
