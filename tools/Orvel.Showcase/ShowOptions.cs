using Orvel.Desktop;

namespace Orvel.Showcase;

/// <summary>The game's command line, with the options for scenes, pictures and the tour.</summary>
sealed class ShowOptions : PlayOptions
{
    public string Shot { get; private set; } = "";

    /// <summary>With <see cref="Shot"/>: the frames to save as pictures, in rising order.</summary>
    public int[] Frames { get; private set; } = [60];
    public string Tour { get; private set; } = "";

    /// <summary>The seed of the random numbers in the tour's battles, and of the legs of random input.</summary>
    public int Seed { get; private set; } = 1;

    /// <summary>For the legs of random input: how many rounds they play.</summary>
    public int Rounds { get; private set; } = 1;

    /// <summary>The legs of the tour to play; none stands for all.</summary>
    public List<string> Legs { get; } = [];

    protected override string Usage =>
        $"""
            {base.Usage}
              --scene NAME     opens one small scene alone; --scene list names them
              --shot FILE      saves a picture as PNG and ends
              --frames N       the frame that the picture shows (default 60); N,N,... saves one picture for each
              --tour DIR       plays the game by itself and saves a picture of each step there;
                               names after it play only those legs, and --tour list names them
              --window hidden  plays a single leg without showing it, as several are played
              --seed N         how chance falls in the tour's battles and its random input (default 1)
              --rounds N       how long the legs of random input go on
            """;

    protected override bool TakeWord(string word)
    {
        Legs.Add(word);
        return Tour != "" && AllLegs.ByName.ContainsKey(word);
    }

    protected override bool Take(string name, string value)
    {
        switch (name)
        {
            case "--scene":
                FirstScene = value;
                return true;
            case "--shot":
                Shot = value;
                return true;
            case "--frames":
                Frames = [.. value.Split(',').Select(text => int.TryParse(text, out int n) ? n : 0).Order()];
                return Frames[0] > 0;
            case "--seed" when int.TryParse(value, out int seed):
                Seed = seed;
                return true;
            case "--rounds" when int.TryParse(value, out int rounds):
                Rounds = rounds;
                return true;
            case "--window":
                Window.Hidden = value == "hidden";
                return value is "hidden" or "shown";
            case "--tour":
                Tour = value;
                return true;
            default:
                return base.Take(name, value);
        }
    }
}
