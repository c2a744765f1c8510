/*
 * Reads a list of slots from the "chain" parameter and lets the subclass's Change edit each slot's
 * attributes in place, by reference.
 */
namespace Orvel;

/// <summary>The base of what changes the skills of some slots.</summary>
public abstract class UstateLogic_SkillChain : UstateLogic
{
    public int[] arSkc = [];

    protected abstract void Change(ref PlayerUstateAttrForSkc chain);

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        arSkc = GameUtils.String2IntList(ParamS("chain"));
    }

    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        // The cast to uint turns negative slots into huge numbers, so one comparison skips both
        // ends.
        foreach (int slot in arSkc)
            if ((uint)slot < (uint)UstateAttr.arSkc.Length)
                Change(ref UstateAttr.arSkc[slot]);
    }
}
