/*
 * Initialises the base model first, then takes the ClipPlayer below its node as anmMain.
 */
namespace Orvel;

public sealed class PetModel : GameModel
{
    public override void DoInit(GameModelStartParams msp)
    {
        base.DoInit(msp);
        anmMain = Node.Below<ClipPlayer>();
    }
}
