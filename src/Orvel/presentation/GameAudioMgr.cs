namespace Orvel;

/// <summary>Starts, moves and ends audio events.</summary>
public partial class GameAudioMgr : Singleton<GameAudioMgr>
{
    public void PreloadEvent(string sID) { }

    public void Clear() { }

    public void DoUpdate(float dt) { }

    public List<GameAudioEvent> lstEvent = [];
    public List<GameAudioEvent> lstEvent_InactivePool = [];

    /// <summary>Null when no such event is known.</summary>
    public GameAudioEvent? TriggerSimple(string sID) => null;
    public GameAudioEvent? Trigger(string sID, GameAudioEventStartParams sp, bool bAutoLoad) => null;
    public GameAudioEvent? Trigger(string sID, float str, long caller, string tag, bool bDistanceFade, Vector3 vEmitPos, bool bAutoLoad) =>
        Trigger(sID, new GameAudioEventStartParams { str = str, caller = caller, tag = tag, bDistanceFade = bDistanceFade, vEmitPos = vEmitPos }, bAutoLoad);
    public void InterruptByID(string sID, bool bImmediate) { }
    public void InterruptByCaller(long id, bool bImmediate) { }
    public void InterruptByTag(string tag, bool bForceInterrupt, bool bImmediate) { }
    public GameAudioEvent? FindByTag(string tag) => null;
}
