/*
 * Look-ups over a node's child list, made as linear scans that treat a missing list as empty.
 * FindChildByID goes down the whole subtree, and DataTreeNodeUtils.SetParent uses it to find a
 * record that is already held at some depth. The typed look-ups go through ChildrenOf and Child,
 * which choose by the node's class, while GetChildrenOfType and GetChildByTypeIdx ask GetNodeType
 * and GetNodeIdx.
 */
namespace Orvel;

public abstract partial class DataTreeNode
{
    /// <summary>Searches everything below this node, a child's own children before the next child.</summary>
    public DataTreeNode? FindChildByID(long id)
    {
        // With lstChild null, the comparison with a null count is false, so a leaf ends the
        // recursion here.
        for (int i = 0; i < lstChild?.Count; i++)
        {
            var child = lstChild[i];
            if (child.GetNodeID() == id)
                return child;
            if (child.FindChildByID(id) is { } deeper)
                return deeper;
        }
        return null;
    }

    // The look-ups below search only the direct children.
    public virtual List<DataTreeNode_Base> GetChildrenOfType(int type)
    {
        var found = new List<DataTreeNode_Base>();
        for (int i = 0; i < lstChild?.Count; i++)
            if (lstChild[i].GetNodeType() == type)
                found.Add(lstChild[i]);
        return found;
    }

    /// <summary>
    /// If several children fit, the first in list order wins.
    /// </summary>
    public virtual DataTreeNode_Base? GetChildByTypeIdx(int type, int idx)
    {
        for (int i = 0; i < lstChild?.Count; i++)
            if (lstChild[i].GetNodeType() == type && lstChild[i].GetNodeIdx() == idx)
                return lstChild[i];
        return null;
    }

    public List<Item> GetAllItems() => ChildrenOf<Item>();

    public Item? FindItemByIdx(int idx) => Child<Item, int>(idx, static (item, wanted) => item.idx == wanted);

    public List<Item> FindAllItemByIdx(int idx) => ChildrenOf<Item>().FindAll(item => item.idx == idx);

    public Item? FindItemByID(long id) => Child<Item, long>(id, static (item, wanted) => item.id == wanted);

    public Item? GetItemByField(int field) =>
        Child<Item, int>(field, static (item, wanted) => item.src.Field == wanted);

    public List<GameVariable> GetAllVars() => ChildrenOf<GameVariable>();

    public GameVariable? FindVarByIdx(int idx) =>
        Child<GameVariable, int>(idx, static (variable, wanted) => variable.src.Idx == wanted);

    public List<GameAttr> GetAllAttr() => ChildrenOf<GameAttr>();

    public GameAttr? FindAttrByType(int type) =>
        Child<GameAttr, int>(type, static (attr, wanted) => attr.type == wanted);

    public List<GameItemCost> GetAllCost() => ChildrenOf<GameItemCost>();

    /// <summary>The level of one dimension, 0 without it.</summary>
    public int GetLvl(int type) => FindAttrByType(type)?.lvl ?? 0;

    /// <summary>
    /// Without an attribute of this type a temporary one is added, so that GetLvl finds the level
    /// afterwards. It is attached by _AddChild, which leaves its mParent unset.
    /// </summary>
    public virtual void SetLvl(int type, int lvl)
    {
        if (FindAttrByType(type) is { } attr)
            attr.lvl = lvl;
        else
            _AddChild(GameAttr.CreateTempAttr(type, lvl));
    }

    /// <summary>
    /// Builds a new list on each call, empty if nothing fits, so a caller may change the result
    /// without changing lstChild.
    /// </summary>
    List<T> ChildrenOf<T>()
        where T : DataTreeNode
    {
        var found = new List<T>();
        for (int i = 0; i < lstChild?.Count; i++)
            if (lstChild[i] is T node)
                found.Add(node);
        return found;
    }

    /// <summary>
    /// The key is handed to the test as an argument, so callers can pass static lambdas that
    /// capture nothing.
    /// </summary>
    T? Child<T, TKey>(TKey key, Func<T, TKey, bool> fits)
        where T : DataTreeNode
    {
        for (int i = 0; i < lstChild?.Count; i++)
            if (lstChild[i] is T node && fits(node, key))
                return node;
        return null;
    }
}
