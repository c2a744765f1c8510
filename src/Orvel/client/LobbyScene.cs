namespace Orvel;

/// <summary>The scene "LobbyHome"; it comes without a loading scene.</summary>
public sealed class LobbyScene : GameScene
{
    public enum ePlayerModelNumType { very_few, few, mid, many }

    /// <summary>How many character models there may be, by kind of device.</summary>
    public int[] arModelNumForType = [3, 5, 10, 15];
    public int nMaxPlayerModel = 10;

    public LobbyScene(GameModeStartParam? gsp) : base(gsp) => bSkipLoadLevelScene = true;

    public override string GetVornSceneName() => "LobbyHome";
}
