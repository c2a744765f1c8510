using Vorn;
using Vorn.Desktop;

namespace Orvel.Desktop;

/// <summary>What was asked for on the command line.</summary>
public class PlayOptions
{
    public WindowOptions Window { get; } = new() { Title = "窑火 Kilnfire", Id = "Kilnfire" };

    /// <summary>Address of another server's gate list; empty for offline play.</summary>
    public string Gate { get; set; } = "";

    /// <summary>Folder with a "patch.xml" that the server of offline play hands out; empty for none.</summary>
    public string Patches { get; set; } = "";

    /// <summary>Folder of saves and settings; empty for the user's own.</summary>
    public string Data { get; set; } = "";

    /// <summary>A packed language, such as "zh"; empty for Chinese or English, as the user's system prefers.</summary>
    public string Language { get; set; } = "";

    public string FirstScene { get; protected set; } = Game.StartScene;

    protected virtual string Usage =>
        $"""
            ./play [FLAGS] [options]
              FLAGS            flags for the scripts beside those of the client settings, as "name=value;name=value";
                               with NoGuides=1 no guide starts, and nothing in the hall is locked
              --size WxH       size of the window
              --data DIR       keeps saves and settings there instead of in the user's data folder
              --lang NAME      the language, whatever the system speaks: {string.Join(", ", Languages.Packed())}
              --gate URL       plays on another server instead of its own
              --patches DIR    has its own server hand out the patches in that folder
              --serve          runs only the stand-in server; with --port N, --data FILE, --patches FOLDER, --fault TEXT
            """;

    /// <summary>
    /// Returns null if the game is to start. Otherwise returns the program's exit code: 0 after showing the usage, 2 if
    /// an argument was not understood.
    /// </summary>
    public int? Parse(string[] args)
    {
        var words = new Queue<string>(args);
        if (args is [var first, ..] && IsFlags(first))
            words.Dequeue(); // the client itself reads these flags from the command line
        while (words.TryDequeue(out string? word))
        {
            if (word is "--help" or "-h")
            {
                Terminal.Write(Usage);
                return 0;
            }

            string? value = null;
            bool understood = word.StartsWith('-') ? words.TryDequeue(out value) && Take(word, value) : TakeWord(word);
            if (understood)
                continue;

            Terminal.WriteError($"not understood: {word} {value}");
            Terminal.WriteError(Usage);
            return 2;
        }

        return null;
    }

    static bool IsFlags(string word) => !word.StartsWith('-') && new FunctionParamSet(word).lstParam.Count > 0;

    /// <summary>
    /// Handles a word that belongs to no option, and returns false if the word is not understood. The game itself has
    /// no such words.
    /// </summary>
    protected virtual bool TakeWord(string word) => false;

    protected virtual bool Take(string name, string value)
    {
        switch (name)
        {
            case "--gate":
                Gate = value;
                return true;
            case "--patches":
                Patches = Path.GetFullPath(value);
                return true;
            case "--data":
                Data = Path.GetFullPath(value);
                return true;
            case "--lang":
                Language = value.ToLowerInvariant();
                return Languages.MayExist(Language);
            case "--size":
                return TakeSize(value);
            default:
                return false;
        }
    }

    bool TakeSize(string value)
    {
        if (value.Split('x') is not [var across, var upright])
            return false;
        if (!int.TryParse(across, out int width) || !int.TryParse(upright, out int height))
            return false;

        Window.Width = width;
        Window.Height = height;
        return width > 0 && height > 0;
    }
}
