/*
 * Keeps a list of carrier zones beside the game mode given to the constructor.
 */
namespace Orvel;

public partial class GameSceneCarrierMgr
{
    public void ProcPlayerCarry(float tm) { }

    public GameSceneCarrierMgr(GameMode? md) => mOwner = md;

    public List<GameSceneCarrierZone> lstZones = [];
    public GameMode? mOwner;
}
