namespace Orvel;

/// <summary>The scene "LobbyHome", which is loaded without a loading scene.</summary>
public sealed class LobbyScene : GameScene
{
    public enum ePlayerModelNumType
    {
        very_few,
        few,
        mid,
        many,
    }

    /// <summary>The number of character models for each <see cref="ePlayerModelNumType"/>.</summary>
    public int[] arModelNumForType = [3, 5, 10, 15];
    public int nMaxPlayerModel = 10;

    public LobbyScene(GameModeStartParam? gsp)
        : base(gsp) => bSkipLoadLevelScene = true;

    public override string GetVornSceneName() => "LobbyHome";

    public override void SceneEventOut(SceneEventConfItem item)
    {
        if (item.action_type == (int)ClientDef.SceneEvent.EVENT_GROUP_ON)
            _ProcSceneEventSpawnNPCGroup(item);
        if (item.action_type == (int)ClientDef.SceneEvent.EVENT_NPC_BORN)
            _ProcSceneEventSpawnNPC(item);
        if (item.script != "")
            ScriptMgr.Instance.ScriptDoString(item.script, out _);
    }
}
