using Orvel.Desktop;
using Orvel.StandIn;
using Vorn;
using Vorn.Desktop;

if (args is ["--serve", ..])
    return StandInProgram.Run(args[1..], Orvel.GameEngine.FindContent());

var options = new PlayOptions();
if (options.Parse(args) is { } exitCode)
    return exitCode;

try
{
    using var game = new Game(options);
    game.Loop.Run();
    return 0;
}
catch (Exception reason) when (reason is NoWindowException or NoContentException or NoServerException)
{
    Terminal.WriteError(reason.Message);
    // A double click shows no terminal, so the reason also comes in a message box. With arguments, or in a checkout, no
    // box opens: perhaps nobody is there to close it.
    if (Orvel.GameEngine.IsPublished && args.Length == 0)
        DesktopPlatform.ShowMessage(options.Window.Title, reason.Message);
    return 1;
}
