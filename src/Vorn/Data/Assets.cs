namespace Vorn;

/// <summary>Functions for the assets of the content folder and of all bundles together.</summary>
public static class Assets
{
    /// <summary>Frees the assets that nothing refers to any more: no object, no other asset and no code.</summary>
    public static void DropUnused() => AssetStore.DropUnused();

    /// <summary>
    /// Opens the bundle file that a reference names. If null, references into other bundles find nothing.
    /// </summary>
    public static Func<string, Bundle?>? OpenOther { get; set; }

    /// <summary>
    /// Raised with the name of each file that is loaded while the frame waits. Helps to find files that a loading
    /// screen should have loaded.
    /// </summary>
    public static event Action<string>? Loading;

    internal static void TellLoading(string place) => Loading?.Invoke(place);
}
