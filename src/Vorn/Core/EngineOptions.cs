namespace Vorn;

/// <summary>What an engine needs to know before its first frame.</summary>
public sealed class EngineOptions
{
    public string AppName { get; set; } = "Vorn";

    /// <summary>Folder of the built-in content.</summary>
    public string Content { get; set; } = "";

    /// <summary>Folder of saved data; empty: the user's data folder.</summary>
    public string Data { get; set; } = "";
    public string FirstScene { get; set; } = "";
    public string[] Layers { get; set; } = [];

    /// <summary>Where component classes are looked up by short name, first hit wins.</summary>
    public System.Reflection.Assembly[] Components { get; set; } = [];
    public IPlatform? Platform { get; set; }
}
