/*
 * Keeps lists of triggers and instruction components; the static Cur is one reference for the
 * whole program, null until assigned.
 */
namespace Orvel;

public partial class BLLContainer : Component
{
    public void InvokeSceneEvent(BattleSceneEvent ev) { }

    public void InitFresh() { }
    public void DoUpdate(float dt) { }

    public List<BLLTrigger> lstTrigger = [];
    public List<BLLInstructionComp> lstInstruComp = [];
    public static BLLContainer? Cur;
}
