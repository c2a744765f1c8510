namespace Orvel;

/// <summary>Starts, moves and ends audio events.</summary>
public partial class GameAudioMgr : Singleton<GameAudioMgr>
{
    public List<GameAudioEvent> lstEvent = [];
    public List<GameAudioEvent> lstEvent_InactivePool = [];

    /// <summary>Null when no such event is known.</summary>
    public GameAudioEvent? TriggerSimple(string sID) => null;
    public void InterruptByID(string sID, bool bImmediate) { }
}
