namespace Orvel;

public partial class GameSceneCarrierMgr
{
    public List<GameSceneCarrierZone> lstZones = [];
    public GameMode? mOwner;
}
