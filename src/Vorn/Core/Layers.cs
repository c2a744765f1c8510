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

        int index = Array.IndexOf(Engine.Current?.Options.Layers ?? [], name);
        return index < 0 ? -1 : index + 1;
    }

    /// <summary>The bits of these layers; unknown names are ignored.</summary>
    public static int Mask(params string[] names)
    {
        int mask = 0;
        foreach (string name in names)
            if (Number(name) is >= 0 and var n)
                mask |= 1 << n;
        return mask;
    }
}
