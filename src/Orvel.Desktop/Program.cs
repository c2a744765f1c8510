using Orvel.Desktop;
using Orvel.StandIn;

if (args is ["--serve", ..])
    return StandInProgram.Run(args[1..], Orvel.GameEngine.FindContent());

var options = new PlayOptions();
if (!options.Parse(args))
    return 2;

using var game = new Game(options);
game.Loop.Run();
return 0;
