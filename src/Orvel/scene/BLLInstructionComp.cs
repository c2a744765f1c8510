/*
 * Keeps a list of instructions beside a current index, which starts at zero.
 */
namespace Orvel;

public partial class BLLInstructionComp : Component
{
    public List<BLLInstruction> lstInstruction = [];

    public int nCurInstruIndex;
    public bool bInstantAbort;
}
