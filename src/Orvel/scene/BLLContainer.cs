namespace Orvel;

public partial class BLLContainer : Component
{
    public List<BLLTrigger> lstTrigger = [];
    public List<BLLInstructionComp> lstInstruComp = [];
    public static BLLContainer? Cur;
}
