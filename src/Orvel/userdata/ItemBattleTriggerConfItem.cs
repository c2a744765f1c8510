/*
 * Describes one trigger as plain mutable fields, with its conditions, operation and values side by
 * side; the strings start empty rather than null, the numbers at 0.
 */
namespace Orvel;

public partial class ItemBattleTriggerConfItem
{
    public int idx;
    public float lvl;
    public string name = "";
    public int attrtype;
    public float value1;
    public float value2;
    public float value3;
    public float value4;
    public int actcond;
    public int ttype;
    public int tcond;
    public int optype;
    public string opfunc = "";
    public string opfps = "";
    public int opustatetarget;
    public string opustate = "";
    public float cd;
    public int uishow;
    public string ext = "";
}
