/*
 * Fills a list of UI rows from an attribute record, in one of three modes set by eType. ShowAttr
 * is the general entry and picks the mode; for a missing record, ShowNullAttr shows no rows or a
 * zero record instead. Two modes set the number of rows before writing them by index, and ShowAttr
 * tells the script node last.
 */
namespace Orvel;

/// <summary>Shows an attribute record line by line.</summary>
public sealed class UIGameAttrLineList : Component
{
    public enum eAttrListType
    {
        /// <summary>A row for each attribute that <see cref="GameAttr.GetAttrElemList"/> returns.</summary>
        auto_duplicate = 0,

        /// <summary>A row for each of <see cref="lstAttrTypes"/>.</summary>
        fixed_duplicate = 1,

        /// <summary>Fills only the existing rows, with <see cref="lstAttrTypes"/>.</summary>
        fixed_fill = 2,
    }

    public UIList? lstAttr;
    public eAttrListType eType;
    public List<int> lstAttrTypes = [];

    /// <summary>Notified when the rows are filled.</summary>
    public UILuaNode? nodeExtra;

    public void ShowAttr(GameAttr? attr)
    {
        if (attr == null)
        {
            ShowNullAttr();
            return;
        }
        try
        {
            switch (eType)
            {
                case eAttrListType.auto_duplicate:
                    // Calls Fill and not ShowAttrElemList, which sends OnShowAttrList itself and
                    // would notify the node twice.
                    Fill(attr.GetAttrElemList());
                    break;
                case eAttrListType.fixed_duplicate:
                    ShowAttrList_FixDup(attr);
                    break;
                case eAttrListType.fixed_fill:
                    ShowAttrList_Fix(attr);
                    break;
            }
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
        // Also reached after a logged exception, so the node is told even if the rows were only
        // partly written.
        nodeExtra?.OnEvent("OnShowAttrList");
    }

    public void ShowNullAttr()
    {
        if (eType == eAttrListType.auto_duplicate)
            ShowAttrElemList([]);
        else
            ShowAttr(GameAttr.NewZeroAttr());
    }

    public void ShowAttrElemList(List<ItemAttrElement> lst)
    {
        Fill(lst);
        nodeExtra?.OnEvent("OnShowAttrList");
    }

    void Fill(List<ItemAttrElement> lst)
    {
        lstAttr.Rows(lst.Count);
        for (int i = 0; i < lstAttr?.ActiveCount; i++)
            Line(i)?.ShowAttr(lst[i]);
    }

    public void ShowAttrList_FixDup(GameAttr attr)
    {
        lstAttr.Rows(lstAttrTypes.Count);
        ShowAttrList_Fix(attr);
    }

    public void ShowAttrList_Fix(GameAttr attr)
    {
        // Both bounds matter in fixed_fill, which does not resize the list: with 5 active rows and
        // 3 types, rows 0 to 2 are written and rows 3 and 4 keep their content.
        for (int i = 0; i < lstAttr?.ActiveCount && i < lstAttrTypes.Count; i++)
            Line(i)?.ShowAttrValue(lstAttrTypes[i], attr.GetAttrByType(lstAttrTypes[i]));
    }

    /// <summary>
    /// Callers pass only an i below ActiveCount, which also proves that lstAttr is set. A row
    /// without a UIGameAttrLine gives null and is skipped.
    /// </summary>
    UIGameAttrLine? Line(int i) => lstAttr!.At(i)!.Node.Get<UIGameAttrLine>();
}
