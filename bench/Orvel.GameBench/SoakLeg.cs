using Vorn.Desktop;

namespace Orvel.GameBench;

/// <summary>
/// Plays the first stage again and again. After the first time, and then at regular intervals, it prints how much
/// memory and how many objects are in use in the lobby.
/// </summary>
sealed class SoakLeg(int stages) : Leg
{
    const int Rows = 10;
    const int EnergyOfAStage = 3;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket);
        Console.WriteLine(
            $"{"stages", 6} {"heap KB", 9} {"of it log", 9} {"Lua KB", 7} {"nodes", 6} {"GPU objects", 11}"
        );
        for (int played = 1; played <= stages; played++)
        {
            yield return HaveItem(Codes.ITEM_STRENGTH, EnergyOfAStage);
            yield return EnterStage(TileMarket);
            yield return Drawn();
            yield return Fight("the stage ends", () => HasEnded);
            yield return Tap("UIResult/Back");
            yield return LobbyStands();
            if (played == 1 || played % Math.Max(1, stages / Rows) == 0)
                yield return Count(played);
            else
                yield return Drawn();
        }
    }

    /// <summary>Draws one frame, so that what is on the screen is also uploaded to the graphics card.</summary>
    IEnumerable<object> Drawn()
    {
        Window.Draws = true;
        yield return new Step("a frame is drawn", () => true, Quick: true);
        Window.Draws = false;
    }

    IEnumerable<object> Count(int played)
    {
        // Lua's garbage keeps C# objects alive, so it is collected first. After a C# object is collected, the next
        // frame frees its copy on the graphics card.
        for (int round = 0; round < 3; round++)
        {
            ScriptMgr.Instance.GabbageCollect();
            GC.Collect();
            GC.WaitForPendingFinalizers();
            yield return Drawn();
        }

        var roots = new List<Node>();
        Scenes.Roots(roots);
        long heap = GC.GetTotalMemory(true) / 1024;
        long log = LogMgr.sbLog.Length * sizeof(char) / 1024;
        long lua = ScriptMgr.Instance.env.Bytes / 1024;
        Console.WriteLine(
            $"{played, 6} {heap, 9} {log, 9} {lua, 7} {roots.Sum(Nodes), 6} {DesktopPlatform.GpuObjects, 11}"
        );
    }

    static int Nodes(Node node) => 1 + Enumerable.Range(0, node.ChildCount).Sum(i => Nodes(node.Child(i)));
}
