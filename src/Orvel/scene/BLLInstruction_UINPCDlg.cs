namespace Orvel;

public partial class BLLInstruction_UINPCDlg : BLLInstruction_Implement
{
}
