namespace Vorn;

/// <summary>Layer names; the game lists them in its options.</summary>
public static class Layers
{
    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name) => -1;
    public static int Mask(params string[] names) => 0;
}
