using System.Globalization;

namespace Vorn;

/// <summary>
/// Small values that are kept between runs, in a <see cref="KeptFile"/>. Each change is written at once. If that fails,
/// it is tried again once a second, and when the program ends.
/// </summary>
public static class Settings
{
    const float SecondsBetweenTries = 1;

    /// <summary>What this run has changed and could not write yet; null removes the key.</summary>
    static readonly Dictionary<string, string?> unsaved = [];
    static SortedDictionary<string, string> values = NoValues();

    /// <summary>The folder that the values were read from. Another engine may have another one.</summary>
    static string home = "";
    static KeptState found;

    /// <summary>
    /// Whether the last write has failed. <see cref="triedAt"/> is its time, by <see cref="Clock.Real"/>.
    /// </summary>
    static bool isFailing;
    static float triedAt;

    /// <summary>The state of the file when it was first read. A file that cannot be opened counts as lost.</summary>
    public static KeptState State
    {
        get
        {
            Load();
            return found;
        }
    }

    /// <summary>Whether nothing is set, as when the program is new here or its file is lost.</summary>
    public static bool IsEmpty
    {
        get
        {
            Load();
            return values.Count == 0;
        }
    }

    static string FileName => Path.Combine(home, "settings.json");

    public static string Get(string key, string fallback = "")
    {
        Load();
        return values.GetValueOrDefault(key, fallback);
    }

    public static int Get(string key, int fallback) =>
        int.TryParse(Get(key), CultureInfo.InvariantCulture, out int number) ? number : fallback;

    public static void Set(string key, string v) => Change(key, v);

    public static void Set(string key, int v) => Change(key, v.ToString(CultureInfo.InvariantCulture));

    public static void Remove(string key) => Change(key, null);

    internal static void SaveIfDue()
    {
        if (isFailing && MathF.Abs(Clock.Real - triedAt) >= SecondsBetweenTries)
            SaveAgain();
    }

    internal static void SaveAgain()
    {
        if (isFailing)
            Load(); // resets isFailing if the failure was that of an earlier engine, with another folder
        if (isFailing)
            Save();
    }

    static void Change(string key, string? value)
    {
        Load();
        if (values.GetValueOrDefault(key) == value)
            return;

        unsaved[key] = value;
        ApplyUnsaved();
        Save();
    }

    static void ApplyUnsaved()
    {
        foreach (var (key, value) in unsaved)
        {
            if (value == null)
                values.Remove(key);
            else
                values[key] = value;
        }
    }

    static void Load()
    {
        string folder = Files.Data;
        if (folder == home)
            return;

        home = folder;
        values = NoValues();
        unsaved.Clear();
        isFailing = false;
        try
        {
            var file = new KeptFile(FileName);
            values = file.Read(Parse) ?? values;
            found = file.State;
        }
        catch (IOException e)
        {
            found = KeptState.Lost;
            Report.Error($"{FileName} cannot be read, and is left as it is: {e.Message}");
        }

        if (found == KeptState.Restored)
            Save();
    }

    static void Save()
    {
        try
        {
            // A second copy of the program may have changed other keys meanwhile.
            var file = new KeptFile(FileName);
            values = file.Read(Parse) ?? values;
            ApplyUnsaved();

            var json = new JsonWriter().Object();
            foreach (var (key, value) in values)
                json.Name(key).Value(value);
            file.Write(json.End().ToString());
            unsaved.Clear();
            isFailing = false;
        }
        catch (IOException e)
        {
            if (!isFailing)
                Report.Error($"{FileName} cannot be written: {e.Message}");
            isFailing = true;
            triedAt = Clock.Real;
        }
    }

    static SortedDictionary<string, string> Parse(string text)
    {
        if (JsonValue.Parse(text) is not { Kind: JsonKind.Object } saved)
            throw new FormatException("not a JSON object");

        var read = NoValues();
        foreach (string name in saved.Names)
            read[name] = saved.Member(name)?.Text ?? "";
        return read;
    }

    static SortedDictionary<string, string> NoValues() => new(StringComparer.Ordinal);
}
