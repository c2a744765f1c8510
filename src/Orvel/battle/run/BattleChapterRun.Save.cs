using Google.Protobuf;

namespace Orvel;

// Each save lies both on the device and on the server. There is one for each category of stages, and one for the latest
// run of all, under the category 0.
public sealed partial class BattleChapterRun
{
    const int FirstSaveVariable = (int)ClientDef.VariableType.VARIABLE_CLIENT_GAMESAVE_START;

    public void SaveGameSave(Battle battle)
    {
        if (mBattleSave is not { } save)
            return;

        save.Battleitem.Clear();
        foreach (var item in mBattleItemMgr.GetAllItems())
            save.Battleitem.Add(
                new Entity.BattleSave.Types.BattleItem
                {
                    Idx = item.idx,
                    Stack = item.stack,
                    Gaintimes = item.gaintimes,
                    Startsceneserial = item.nStartSceneSerial,
                    Lasttriggersceneserial = item.nLastTriggeredSceneSerial,
                }
            );
        save.Battleustate.Clear();
        foreach (var item in mBattleItemMgr.GetAllUstateItems())
            save.Battleustate.Add(
                new Entity.BattleSave.Types.BattleUstate
                {
                    Idx = item.idx,
                    Str = item.str,
                    Stack = item.stack,
                    Startsceneserial = item.nStartSceneSerial,
                }
            );
        save.Battleusableitem.Clear();
        foreach (var item in mBattleUsableItemMgr.GetAllItems())
            save.Battleusableitem.Add(
                new Entity.BattleSave.Types.BattleUsableItem { Idx = item.idx, Num = item.stack }
            );
        save.Listencounter.Clear();
        save.Listencounter.AddRange(mEncounterMgr.lstEncounterHist);
        save.NBattleExp = nBattleExpCur;
        save.Stamp = GameTime.CurServerTime;
        WriteGameSaveToDiskAndRemote(save, battle.SceneConf?.Cate ?? 0);
        WriteGameSaveToDiskAndRemote(save, 0);
    }

    static string SettingOf(int cate) => $"bsv{cate}_{UserSelf.Cur?.GetID() ?? 0}";

    /// <summary>
    /// Saves on the device, and sends the save to the server without waiting for an answer. If it is lost on the way,
    /// the device still has it.
    /// </summary>
    public static void WriteGameSaveToDiskAndRemote(Entity.BattleSave bsave, int nSceneCate)
    {
        string text = Convert.ToBase64String(bsave.ToByteArray());
        var req = GameSend.NewSendEvent();
        req.Event.Idx = EVENT_VARIABLE_SET;
        req.Event.ArgA = FirstSaveVariable + nSceneCate;
        req.Event.ArgB = bsave.Chapter;
        req.Event.ArgStr = text;
        GameSend.SendEventPack(req);
        Settings.Set(SettingOf(nSceneCate), text);
    }

    public static void ClearGameSaveByCate(int cate) => WriteGameSaveToDiskAndRemote(new(), cate);

    public Entity.BattleSave? GetLastestGameSave() => GetGameSaveByCate(0);

    /// <summary>
    /// The save of a category: the later one of the device's and the server's. Null if the device has none, because a
    /// run belongs to its device.
    /// </summary>
    public static Entity.BattleSave? GetGameSaveByCate(int nSceneCate)
    {
        if (GetLastestGameSave_Local(nSceneCate) is not { Chapter: >= 1 } local)
            return null;

        var remote = GetLastestGameSave_GVar(nSceneCate);
        return local.Stamp > (remote?.Stamp ?? 0) ? local : remote;
    }

    public static Entity.BattleSave? GetLastestGameSave_Local(int nSceneCate) =>
        Settings.Get(SettingOf(nSceneCate)) is { Length: > 0 } text ? Decode(text) : null;

    public static Entity.BattleSave? GetLastestGameSave_GVar(int nSceneCate) =>
        UserSelf.Cur?.mVar.FindByIdx(nSceneCate + FirstSaveVariable) is { src: var record }
            ? Decode(record.Val.ToStringUtf8())
            : null;

    static Entity.BattleSave? Decode(string text)
    {
        try
        {
            return Entity.BattleSave.Parser.ParseFrom(Convert.FromBase64String(text));
        }
        catch (Exception e) when (e is FormatException or InvalidProtocolBufferException)
        {
            LogMgr.LogException(e);
            return null;
        }
    }
}
