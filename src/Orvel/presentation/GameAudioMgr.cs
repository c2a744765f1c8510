namespace Orvel;

public partial class GameAudioMgr
{
    public List<GameAudioEvent> lstEvent = [];
    public List<GameAudioEvent> lstEvent_InactivePool = [];
}
