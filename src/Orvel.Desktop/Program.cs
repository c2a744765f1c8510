using Orvel.Desktop;

return PlayOptions.Parse(args) is { } options ? Play.Run(options) : 2;
