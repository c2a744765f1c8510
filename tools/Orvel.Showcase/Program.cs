/*
 * Turns the command line into one of several runs: a list of names, a tour of legs, or a game
 * window that may take a shot. Parsing and the scene check come first, so a bad scene name returns
 * 2 before a window opens. A missing window, content or server returns 1 with its message.
 */
using Orvel.Desktop;
using Orvel.Showcase;
using Orvel.StandIn;
using Vorn;
using Vorn.Desktop;

var options = new ShowOptions();
if (options.Parse(args) is { } exitCode)
    return exitCode;

if (options.FirstScene == "list")
{
    Terminal.Write(string.Join('\n', SmallScenes.All.Keys));
    return 0;
}

if (options.FirstScene != Game.StartScene && !SmallScenes.All.ContainsKey(options.FirstScene))
{
    Terminal.WriteError($"no scene {options.FirstScene}; there are {string.Join(", ", SmallScenes.All.Keys)}");
    return 2;
}

if (options.Shot != "" || options.Tour != "")
{
    options.Window.Samples = 4;
    options.Window.Sound = false;
    // A shot hides the window, while a tour alone keeps the parsed setting.
    options.Window.Hidden |= options.Shot != "";
    if (options.Window.Width == 0)
        (options.Window.Width, options.Window.Height) = (1600, 900); // the same on every display
}

if (options.Tour == "list")
{
    Terminal.Write(string.Join('\n', AllLegs.ByName.Keys));
    return 0;
}

try
{
    // A single leg runs in this call; otherwise Play gets the names, and the arguments without
    // them.
    if (options.Tour != "" && options.Legs is [var only])
        return Tour.Run(AllLegs.ByName[only], options);
    if (options.Tour != "")
        return AllLegs.Play(
            options.Legs.Count > 0 ? options.Legs : AllLegs.ByName.Keys,
            [.. args.Where(word => !options.Legs.Contains(word))]
        );

    using var game = new Game(options);
    foreach ((string name, Action build) in SmallScenes.All)
        Scenes.Define(name, build);
    if (options.Shot != "")
        Shots.Plan(game, options.Shot, options.Frames);
    game.Loop.Run();
    return 0;
}
catch (Exception reason) when (reason is NoWindowException or NoContentException or NoServerException)
{
    Terminal.WriteError(reason.Message);
    return 1;
}
