using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Keys and addresses of this installation, from the content folder's "install.json", which the packer makes. Keep the
/// keys out of the source, the log and the reach of scripts. A missing value reads as empty; send nothing to an empty
/// address. Some of the names: bundle_key and bundle_vector (8 bytes each, as hexadecimal digits), link_number,
/// log_key, log_url.
/// </summary>
[NotForScripts]
public static class InstallSettings
{
    static JsonValue? values;
    static string from = "";
    static readonly Dictionary<string, string> ofThisRun = [];

    static InstallSettings() => StaticState.Register(ofThisRun.Clear);

    /// <summary>
    /// Sets a value for this run only, such as an address of the server that was started with the game.
    /// </summary>
    public static void Set(string name, string value) => ofThisRun[name] = value;

    public static string Get(string name)
    {
        if (ofThisRun.TryGetValue(name, out string? set))
            return set;

        string path = Path.Combine(Files.Content, "install.json");
        if (path != from)
            Read(path);
        return values != null && values.Has(name) ? values.Member(name)?.Text ?? "" : "";
    }

    /// <summary>The bytes of a key that is written as hexadecimal digits.</summary>
    public static byte[] GetKey(string name) => Convert.FromHexString(Get(name));

    static void Read(string path)
    {
        from = path;
        values = null;
        if (!File.Exists(path))
            return;

        try
        {
            values = JsonValue.Parse(File.ReadAllText(path));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Report.Error($"{path} cannot be read: {e.Message}");
        }
    }
}
