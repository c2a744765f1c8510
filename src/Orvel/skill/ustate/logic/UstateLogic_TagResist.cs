/*
 * Init splits the comma-separated "tags"; each recalculation then enables the entry of each name
 * that has a valid index, and the subclass's Change edits that entry in place.
 */
namespace Orvel;

/// <summary>The base of the logics that resist other ustates, chosen by their tags.</summary>
public abstract class UstateLogic_TagResist : UstateLogic
{
    public string[] arNames = [];

    protected abstract void Change(ref PlayerUstateResistance resist);

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        arNames = ParamS("tags").Split(',');
    }

    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr)
    {
        foreach (string name in arNames)
        {
            // As uint, a negative index becomes huge, so one comparison skips it along with those
            // past the end.
            int tag = UstateConfigMgr.TagIndexByTagName(name);
            if ((uint)tag >= (uint)UstateAttr.arResist.Length)
                continue;

            UstateAttr.arResist[tag].bEnable = true;
            Change(ref UstateAttr.arResist[tag]);
        }
    }
}
