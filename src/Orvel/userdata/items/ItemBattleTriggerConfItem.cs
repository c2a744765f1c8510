namespace Orvel;

/// <summary>What an item does in a battle at one level, and when.</summary>
public sealed class ItemBattleTriggerConfItem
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

    /// <summary>
    /// The event that triggers the item, an ItemBattleTriggerType. The numbers in <see cref="tcond"/> narrow that down.
    /// </summary>
    public int ttype;
    public int[]? tcond;

    /// <summary>What the item then does, an ItemBattleTriggerOP. Its parameters follow.</summary>
    public int optype;
    public string opfunc = "";
    public string opfps = "";
    public int opustatetarget;
    public string opustate = "";
    public float cd;
    public int uishow;
    public string ext = "";

    public ItemBattleTriggerConfItem() { }

    internal ItemBattleTriggerConfItem(LocalTable.Line line)
    {
        idx = line.GetContentInt(0, 0);
        name = line.GetContent(1);
        attrtype = line.GetContentSum(2, typeof(Entity.AttrType));
        lvl = line.GetContentInt(3, 0);
        value1 = line.GetContentFloat(4, 0);
        value2 = line.GetContentFloat(5, 0);
        value3 = line.GetContentFloat(6, 0);
        value4 = line.GetContentFloat(7, 0);
        actcond = line.GetContentInt(8, 0);
        ttype = line.GetContentSum(9, typeof(ClientDef.ItemBattleTriggerType));
        tcond = line.GetContentInts(10);
        optype = line.GetContentSum(11, typeof(ClientDef.ItemBattleTriggerOP));
        opfunc = line.GetContent(12);
        opfps = line.GetContent(13);
        opustatetarget = line.GetContentInt(14, 0);
        opustate = line.GetContent(15);
        cd = line.GetContentFloat(16, 0);
        uishow = line.GetContentInt(17, 0);
        ext = line.GetContent(18);
    }

    public ItemBattleTriggerConfItem Clone() => (ItemBattleTriggerConfItem)MemberwiseClone();

    public bool ConditionEmpty() => tcond is not { Length: > 0 };

    public bool CheckConditionInt(int v) => ConditionEmpty() || Array.IndexOf(tcond!, v) >= 0;
}
