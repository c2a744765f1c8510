namespace Vorn;

/// <summary>A pack of assets: a ZIP file whose entry order is the asset order.</summary>
public sealed class Bundle : EngineObject
{
    public static Bundle? Open(byte[] file, string name) => null;
    public string Name { get; private set; } = "";
    public T? Load<T>(string asset) where T : EngineObject => null;
    public EngineObject? Load(string asset, Type kind) => null;
    public LoadHandle LoadLater(string asset, Type kind) => new();
    public void LoadAll<T>(List<T> into) where T : EngineObject { }
    /// <summary>What was loaded stays.</summary>
    public void Close() { }
}

/// <summary>A load that ends in a later frame.</summary>
public sealed class LoadHandle
{
    public bool IsDone { get; internal set; }
    public EngineObject? Result { get; internal set; }
}

/// <summary>Files of the content folder, found without regard to case.</summary>
public static class BuiltIn
{
    public static T? Load<T>(string path) where T : EngineObject => null;
}

public static class Assets
{
    /// <summary>Frees what no object of the scene uses any more.</summary>
    public static void DropUnused() { }
    /// <summary>How a reference into another bundle file is opened; set by the game.</summary>
    public static Func<string, Bundle?>? OpenOther { get; set; }
}
