/*
 * Gives the instruction kinds a common base with a link back to their instruction.
 */
namespace Orvel;

public partial class BLLInstruction_Implement
{
    public BLLInstruction? mParent;
}
