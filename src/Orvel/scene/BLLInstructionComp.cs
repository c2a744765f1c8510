namespace Orvel;

public partial class BLLInstructionComp : Component
{
    public int nCurInstruIndex;
    public bool bInstantAbort;
}
