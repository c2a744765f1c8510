/*
 * Adds an id, an optional owner and an initially empty effect list to GameModel.
 */
namespace Orvel;

public partial class PetModel : GameModel
{
    public int mID;
    public PetObj? mOwner;
    public List<EfAct> lstEff = [];
    public float fLastUpdate = 9999f;
}
