
namespace Orvel.Showcase;

/// <summary>
/// Stages as another game may have them: one whose files have not come.
/// </summary>
sealed class AuthoredStagesLeg : GoodsLeg
{
    public override string Language => Orvel.Desktop.Game.Chinese;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return WithoutFiles();
    }

    IEnumerable<object> WithoutFiles()
    {
        ExpectInLog("nowhere");
        var row = SceneConfMgr.Instance.GetSceneConf(TileMarket)!;
        string model = row.Model;
        row.Model = "nowhere";
        yield return OpenStage(TileMarket);
        yield return Tap("UIStageInfo/Enter");
        yield return Until("the town is left", () => Lobby.Cur == null);
        yield return Reads("UIHudMsg/Notify", "这一关打不开，已经回到城里");
        yield return Picture("no-files");
        yield return LobbyStands();
        row.Model = model;
    }
}
