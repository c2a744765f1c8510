namespace Vorn;

/// <summary>What concerns the assets of all stores.</summary>
public static class Assets
{
    /// <summary>Frees what nobody uses any more: no object, no other asset and no code that kept it.</summary>
    public static void DropUnused() => AssetStore.DropUnused();

    /// <summary>
    /// Opens the bundle file that a reference names. Null: references into other bundles find nothing.
    /// </summary>
    public static Func<string, Bundle?>? OpenOther { get; set; }

    /// <summary>
    /// Names each file that a frame has to wait for; for finding what a loading screen has forgotten.
    /// </summary>
    public static event Action<string>? Loading;

    internal static void TellLoading(string place) => Loading?.Invoke(place);
}
