using Orvel.Desktop;
using Orvel.StandIn;

if (args is ["--serve", ..]) return StandInProgram.Run(args[1..]);
return PlayOptions.Parse(args) is { } options ? Play.Run(options) : 2;
