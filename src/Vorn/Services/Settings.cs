using System.Globalization;
using System.Text;

namespace Vorn;

/// <summary>Small values that outlive the program; written through at once.</summary>
public static class Settings
{
    static readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    static string home = ""; // where the values came from; another engine may have another folder

    public static string Get(string key, string fallback = "") => Values().GetValueOrDefault(key, fallback);

    public static int Get(string key, int fallback) =>
        Values().TryGetValue(key, out var text) && int.TryParse(text, CultureInfo.InvariantCulture, out int v)
            ? v
            : fallback;

    public static void Set(string key, string v)
    {
        if (Values().TryGetValue(key, out var old) && old == v)
            return;

        values[key] = v;
        Save();
    }

    public static void Set(string key, int v) => Set(key, v.ToString(CultureInfo.InvariantCulture));

    public static void Remove(string key)
    {
        if (Values().Remove(key))
            Save();
    }

    static string FileName => Path.Combine(home, "settings.json");

    static SortedDictionary<string, string> Values()
    {
        string folder = Files.Data;
        if (folder == home)
            return values;

        home = folder;
        values.Clear();
        if (!File.Exists(FileName))
            return values;

        try
        {
            var saved = JsonValue.Parse(File.ReadAllText(FileName));
            foreach (var name in saved?.Names ?? [])
                values[name] = saved!.Member(name)?.Text ?? "";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            Report.Error($"{FileName} cannot be read, settings start afresh: {e.Message}");
        }
        return values;
    }

    static void Save()
    {
        var json = new JsonWriter().Object();
        foreach (var (key, value) in values)
            json.Name(key).Value(value);
        try
        {
            Files.Write(FileName, Encoding.UTF8.GetBytes(json.End().ToString()));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Report.Error($"{FileName} cannot be written: {e.Message}");
        }
    }
}
