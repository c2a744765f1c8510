namespace Vorn;

/// <summary>What an engine needs to know before its first frame.</summary>
public sealed class EngineOptions
{
    public string AppName { get; set; } = "Vorn";

    /// <summary>Folder of the built-in content.</summary>
    public string Content { get; set; } = "";

    /// <summary>Folder of saved data. If empty, <see cref="Files.Data"/> picks one.</summary>
    public string Data { get; set; } = "";
    public string FirstScene { get; set; } = "";
    public string[] Layers { get; set; } = [];

    /// <summary>
    /// Assemblies in which component classes are looked up by their short names; the first match wins.
    /// </summary>
    public System.Reflection.Assembly[] Components { get; set; } = [];
    public IPlatform? Platform { get; set; }
}
