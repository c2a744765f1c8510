namespace Orvel;

/// <summary>A record with a parent and children: items with their attributes, and all that hangs on its own.</summary>
public abstract partial class DataTreeNode : DataTreeNode_Base
{
    public DataTreeNode? mParent;
    public List<DataTreeNode>? lstChild;

    public GameAttr? FindAttrByType(int type)
    {
        for (var i = 0; i < lstChild?.Count; i++)
            if (lstChild[i] is GameAttr attr && attr.type == type) return attr;
        return null;
    }

    public int GetLvl(int type) => FindAttrByType(type)?.lvl ?? 0;
}
