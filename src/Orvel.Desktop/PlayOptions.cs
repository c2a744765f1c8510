namespace Orvel.Desktop;

/// <summary>What was asked for on the command line.</summary>
sealed class PlayOptions
{
    const string Usage = """
        ./play [options]
          --scene NAME     opens one small scene alone; --scene list names them
          --shot FILE      saves a picture as PNG and ends
          --frames N       the frame that the picture shows (default 60); N,N,... saves one picture for each, with its number in the name
          --tour DIR       plays the main road by itself and saves a picture of each step there
          --size WxH       size of the window (default 1600x900)
          --gate URL       plays on another server instead of its own
          --serve          runs only the stand-in server; with --port N, --data FILE, --patches FOLDER, --fault TEXT
        """;

    public string Scene { get; private set; } = "";
    public string Gate { get; private set; } = "";
    public string Shot { get; private set; } = "";
    /// <summary>In rising order.</summary>
    public int[] Frames { get; private set; } = [60];
    public string Tour { get; private set; } = "";
    public int Width { get; private set; } = 1600;
    public int Height { get; private set; } = 900;

    /// <summary>Null, and the usage on screen, when something is not understood.</summary>
    public static PlayOptions? Parse(string[] args)
    {
        var options = new PlayOptions();
        for (int i = 0; i < args.Length; i++)
        {
            string value = i + 1 < args.Length ? args[i + 1] : "";
            if (!options.Take(args[i], value))
            {
                Console.Error.WriteLine(args[i] is "--help" or "-h" ? Usage : $"not understood: {args[i]} {value}\n{Usage}");
                return null;
            }
            i++;
        }
        return options;
    }

    bool Take(string name, string value)
    {
        switch (name)
        {
            case "--scene": Scene = value; return value != "";
            case "--gate": Gate = value; return value != "";
            case "--shot": Shot = value; return value != "";
            case "--frames":
                Frames = [.. value.Split(',').Select(text => int.TryParse(text, out int n) ? n : 0).Order()];
                return Frames[0] > 0;
            case "--tour": Tour = value; return value != "";
            case "--size":
                string[] parts = value.Split('x');
                if (parts.Length != 2 || !int.TryParse(parts[0], out int w) || !int.TryParse(parts[1], out int h) || w < 1 || h < 1) return false;
                (Width, Height) = (w, h);
                return true;
            default: return false;
        }
    }
}
