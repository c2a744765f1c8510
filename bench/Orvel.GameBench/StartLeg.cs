using System.Diagnostics;

namespace Orvel.GameBench;

/// <summary>How long a player waits for the first frame, for the login's scene and for its button.</summary>
sealed class StartLeg : Leg
{
    public override IEnumerable<object> Play()
    {
        Window.Draws = true;
        Tell("the first frame");
        yield return new Step("the login's scene is there", () => Scenes.ActiveName == "Login", Quick: true);
        Tell("the login's scene");
        yield return Shown("UILogin/Start");
        Tell("the button to start");
    }

    static void Tell(string what)
    {
        using var self = Process.GetCurrentProcess();
        double seconds = (DateTime.Now - self.StartTime).TotalSeconds;
        double compiling = System.Runtime.JitInfo.GetCompilationTime(true).TotalSeconds;
        Console.WriteLine($"{seconds:0.00} s to {what}, of which {compiling:0.00} s compiling");
    }
}
