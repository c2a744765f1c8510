/*
 * Turns the arguments into one leg, plays it through the tour and returns the tour's exit code.
 * Arguments that fit no pattern, including an unknown leg or a number that does not parse, print
 * the usage and return 2. The tour gets a temporary folder for its pictures, which is deleted
 * afterwards.
 */
using Orvel.GameBench;

// Measures the real game with its content. Each measurement is a leg like those of the tour, in a process of its own.
Leg? leg = args switch
{
    ["start"] => new StartLeg(),
    ["frames", var name] when AllLegs.ByName.TryGetValue(name, out Leg? played) => played,
    ["draw"] => new DrawLeg(DrawLeg.FirstStage),
    ["draw", var number] when int.TryParse(number, out int stage) => new DrawLeg(stage),
    ["soak", var count] when int.TryParse(count, out int stages) => new SoakLeg(stages),
    _ => null,
};
if (leg == null)
{
    Console.Error.WriteLine(
        """
        bench/game start        seconds from the program's start to the login
        bench/game frames LEG   the slowest frames of a leg of the tour while the player steers, with their cause
        bench/game draw         frames a second in the first stage at 1280x720
        bench/game draw STAGE   the same in another stage, by its number, or in the hall with 0
        bench/game soak N       heap, nodes and GPU objects over N stages with the lobby between them
        """
    );
    return 2;
}

string pictures = Directory.CreateTempSubdirectory("bench-").FullName;
var options = new ShowOptions();
// There is a first argument here, because an empty list matches no pattern above and has already
// returned.
string window = args[0] == "draw" ? "shown" : "hidden";
options.Parse(["--tour", pictures, "--size", "1280x720", "--window", window]);
options.Window.Sound = false;
// Made before the tour starts, so that it hears of assets from the first frame on. The other legs
// run without a callback.
SlowFrames? frames = args[0] == "frames" ? new SlowFrames() : null;
int code = Tour.Run(leg, options, frames == null ? null : frames.Take);
frames?.Print();
Directory.Delete(pictures, true);
return code;
