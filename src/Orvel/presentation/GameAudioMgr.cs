namespace Orvel;

/// <summary>Starts, moves and ends audio events.</summary>
public partial class GameAudioMgr : Singleton<GameAudioMgr>
{
    /// <summary>Whose sounds they are, besides those that a character's acts start under its id.</summary>
    public enum eCaller { ustate = 1, shoot }

    /// <summary>The key of one of an owner's sounds. Sums would meet those of the neighbours: ids count up by one.</summary>
    public static long CallerKey(long owner, eCaller kind, int number) =>
        unchecked((long)(((ulong)owner * 0x9E3779B97F4A7C15) ^ ((ulong)GameUtils.Make2IntLong((int)kind, number) * 0xC2B2AE3D27D4EB4F)));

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
