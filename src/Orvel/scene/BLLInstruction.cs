/*
 * Describes one instruction by type and text parameters, linked to its component and its
 * implementation, both null at first.
 */
namespace Orvel;

public partial class BLLInstruction
{
    public eBLLInstructionType eType;

    public string[] arParams = [];
    public int nLine;
    public bool bIsEnded;
    public BLLInstructionComp? mParent;
    public BLLInstruction_Implement? _Imp;
}
