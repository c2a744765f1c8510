/*
 * Damages the client's settings and the server's save, blocks the disk, cuts the link, and checks
 * that the game recovers from each. Prepare spoils the settings, and Play's first step reads the
 * warning about them. OtherGate then starts a second local server, on which the player gets the
 * same number, and checks that coins and saved run stay apart. It calls LeaveRun at home first,
 * because GiveUpElsewhere needs the run which that leaves on this device.
 */
using System.Text.Json.Nodes;
using Orvel.StandIn;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A start with damaged settings and a damaged save, a disk that cannot be written, and a second gate to choose, where
/// another player has the same number.
/// </summary>
sealed class GatesLeg : TownLeg
{
    const string FarKiln = "Far Kiln";

    static string SaveFile => Path.Combine(Files.Data, "standin.json");
    static string SettingsFile => Path.Combine(Files.Data, "settings.json");

    public override void Prepare(ShowOptions options)
    {
        File.WriteAllText(Path.Combine(options.Data, "settings.json"), "{ cut sh");
        // The copy is spoiled as well, or the settings could be restored from it instead of
        // falling back to the defaults.
        File.WriteAllText(Path.Combine(options.Data, "settings.json.copy"), "");
    }

    public override IEnumerable<object> Play()
    {
        ExpectInLog("is damaged");
        ExpectInLog("cannot be written");
        yield return Reads("UILogin/Info", "设置文件读不出来，已恢复默认。本机的进度不受影响。");
        yield return LogIn();
        yield return HaveItem(Codes.ITEM_GOLD, 900);
        long me = Me.GetID();
        yield return CloseGains();
        yield return LogOut();

        // Both are lost at once: the id of this machine, and the save.
        Settings.Remove("DeviceId");
        // The server is stopped before its save is overwritten, so that it cannot write a good one
        // over it, and Restart then meets the damaged file.
        Server.Dispose();
        File.WriteAllText(SaveFile, "{ cut sh");
        Tour.Game.Server!.Restart();
        yield return LogIn();
        yield return Reads("UIMessageBox", "存档损坏或丢失，已从备份恢复。");
        // The 900 coins from above and the 100 of a new player make 1000. A new account in place
        // of the restored one would have only 100.
        Check(Me.GetID() == me && Me.mPackage.GetGoldNum() == 1000, "the player is who he was, with all his coins");
        yield return Tap("UIMessageBox/Yes");

        yield return FullDisk();

        ExpectInLog("recon");
        Tour.Game.Server.Restart();
        yield return Reads("UIDisconnectTip", "重连中1");
        yield return Gone("UIDisconnectTip");
        Check(GameContext.mNetworkManager!.IsConnected(), "an idle player's link comes back by itself");
        yield return OtherGate();
    }

    IEnumerable<object> FullDisk()
    {
        string[] obstacles = [SaveFile + ".new", SettingsFile + ".new"];
        // A directory that bears the name of the new file keeps a file from being created there,
        // so both saves fail while the rest of the disk stays writable.
        Array.ForEach(obstacles, obstacle => Directory.CreateDirectory(obstacle));
        yield return Tap("UILobby/UISettings");
        yield return Tap("UISettings/Music");
        yield return Back();
        // Taking one coin gives the server something to save, as the music switch does for the
        // settings.
        yield return HaveItem(Codes.ITEM_GOLD, -1);
        yield return Until("the player is warned", UIMessageBox.IsActive);
        yield return Picture("cannot-save");
        yield return Tap("UIMessageBox/Yes");

        // Nothing is changed after this, so both files must get written by a further attempt of
        // the game itself.
        Array.ForEach(obstacles, Directory.Delete);
        yield return Reads("UIHudMsg", "进度已经存好了。");
        yield return Until("so have his settings", () => StoredMusic() == "0", 5);
    }

    /// <summary>
    /// Reads the file and not the settings in memory, so it shows what has reached the disk. A
    /// missing entry gives null, which only lets the wait go on.
    /// </summary>
    static string? StoredMusic() => (string?)JsonNode.Parse(File.ReadAllText(SettingsFile))?["Music"];

    /// <summary>More gates than the list has room for, all for an old version of the game.</summary>
    IEnumerable<object> ManyGates()
    {
        // The ids run from 3 to 14, which leaves 2 to the far gate and makes Kiln 14 the last row.
        // The gates known before stay in the list.
        var gates = Enumerable.Range(3, 12).Select(id => $$"""{"id":{{id}},"name":"Kiln {{id}}","patch":["0.1.0"]}""");
        GameServerMgr.Instance.ParseGateConfJson(
            $$"""{"candidates":[{{string.Join(',', gates)}}]}""",
            bClearOld: false
        );
        yield return Tap("UILogin/Gate");
        yield return WideAndNarrow("many-gates");
        yield return DrawUp("UILogin/Gates");
        yield return Tap("the last gate", () => Row("UILogin/Gates/Rows", "Kiln 14"));
        yield return Reads("UILogin/Info", "0.1.0");
        yield return Picture("other-version");
    }

    IEnumerable<object> OtherGate()
    {
        // The server is disposed when this iterator ends, so it keeps running over all the steps
        // below.
        using var far = StandInServer.Start(
            new StandInOptions
            {
                Tables = Tables.Load(Path.Combine(Files.Content, "standin")),
                LinkNumber = Pike.ParseNumber(InstallSettings.Get("link_number")),
            }
        );
        var gate = new JsonObject
        {
            ["id"] = 2,
            ["name"] = FarKiln,
            ["status"] = 1,
            ["ip"] = "127.0.0.1",
            ["port"] = far.GamePort,
            ["api_host"] = far.ApiUrl,
            ["patch"] = new JsonArray(""), // an old server that names no version
        };
        yield return LeaveRun();
        long me = Me.GetID();
        yield return LogOut();
        Check(Find("UILogin/Gate") == null, "one gate is no choice");
        yield return LogIn();
        // The gate is added while the player is logged in, so that logging out opens a login page
        // that already knows both gates.
        GameServerMgr.Instance.ParseGateConfJson($$"""{"candidates":[{{gate}}]}""", bClearOld: false);
        yield return LogOut();
        yield return Tap("UILogin/Gate");
        yield return WideAndNarrow("gates");
        yield return Back();
        Check(Find("UILogin/Gates") == null, "the back key closes the list");
        yield return ManyGates();
        // ManyGates has left a gate of another version chosen, so the far one must be picked from
        // the list again.
        yield return Tap("UILogin/Gate");
        yield return Tap("the other gate", () => Row("UILogin/Gates/Rows", FarKiln));
        yield return Reads("UILogin/Gate", FarKiln);
        yield return LogIn();
        Check(Me.mPackage.GetGoldNum() == 100 && far.RecordOf(Me.GetID()).Role.Count == 1, "there he is a new player");

        Check(Me.GetID() == me, "with the number that he has at home");
        Check(
            ScriptMgr.Instance.env.Run("return ChapterRun.Saved(1)", "tour") is [null],
            "but without the run from there"
        );
        yield return GiveUpElsewhere();
        yield return OpenStage(TileMarket);
        yield return Tap("UIStageInfo/Enter");
        // Either outcome ends the wait, so that a wrong offer fails the check below by name.
        yield return Until(
            "he is let in, or asked",
            () => Battle.Cur is { IsRunning: true } || Find("UIContinue") != null
        );
        Check(Find("UIContinue") == null, "the run from home is not offered");
        // LeaveRun saved one revival, so a count of 0 tells a new run from that one.
        Check(GameContext.mClient!.mChapterRun.mBattleSave!.NReliveCount == 0, "and not continued");
    }

    /// <summary>
    /// As after giving up a run on another device: the server has a save without a chapter, and this device still has
    /// the run.
    /// </summary>
    static IEnumerable<object> GiveUpElsewhere()
    {
        string here = $"bsv1_{Me.GetID()}";
        // The run is read before the clearing and put back afterwards, which leaves it on the
        // device alone. It must exist by then, as the result is used without a check for null.
        string run = Settings.Get(here)!;
        BattleChapterRun.ClearGameSaveByCate(1);
        Settings.Set(here, run);
        yield return Until(
            "the server has told of it",
            () => BattleChapterRun.GetLastestGameSave_GVar(1) is { Chapter: 0 }
        );
    }

    /// <summary>
    /// Saves a run like that of a player who was revived in the first stage. Its time stamp is the creation time of the
    /// player's record, since the tour's clock runs ahead.
    /// </summary>
    IEnumerable<object> LeaveRun()
    {
        var run = new Entity.BattleSave
        {
            Chapter = 1,
            Scenecate = 1,
            Lastscene = TileMarket,
            NBattleLvl = 1,
            NReliveCount = 1,
            NBattleExp = 1,
            Stamp = Me.src!.Createtime,
        };
        // The saved run is tried out at home: the stage must offer to continue it. Otherwise its
        // absence at the other gate would prove nothing. The offer is then left with the back key,
        // without taking it.
        BattleChapterRun.WriteGameSaveToDiskAndRemote(run, run.Scenecate);
        yield return OpenStage(TileMarket);
        yield return Tap("UIStageInfo/Enter");
        yield return Shown("UIContinue/Go");
        while (Find("UIChapterMap") != null)
            yield return Back();
    }
}
