using Orvel.Desktop;
using Orvel.Showcase;
using Vorn;

var options = new ShowOptions();
if (!options.Parse(args))
    return 2;

if (options.FirstScene == "list")
{
    Console.WriteLine(string.Join('\n', SmallScenes.All.Keys));
    return 0;
}

if (options.FirstScene != Game.StartScene && !SmallScenes.All.ContainsKey(options.FirstScene))
{
    Console.Error.WriteLine($"no scene {options.FirstScene}; there are {string.Join(", ", SmallScenes.All.Keys)}");
    return 2;
}

if (options.Shot != "" || options.Tour != "")
{
    options.Window.Samples = 4;
    options.Window.Sound = false;
}
if (options.Tour != "")
    options.Data = Directory.CreateTempSubdirectory("tour-").FullName;

using var game = new Game(options);
foreach ((string name, Action build) in SmallScenes.All)
    Scenes.Define(name, build);
if (options.Shot != "")
    Shots.Plan(game, options.Shot, options.Frames);
Tour? tour = options.Tour == "" ? null : new Tour(options.Tour, game.Window, () => game.Server?.Restart());
if (tour != null)
{
    game.Loop.FixedDelta = 1f / 60;
    game.Loop.AfterFrame = () =>
    {
        if (tour.Go())
            game.Loop.Stop();
    };
}
game.Loop.Run();
if (tour != null)
    Directory.Delete(Files.Data, true);
return tour is { Fault.Length: > 0 } ? 1 : 0;
