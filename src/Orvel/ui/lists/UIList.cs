namespace Orvel;

/// <summary>
/// Shows any number of rows by copying one. Rows that are not needed become inactive, and are used again in their
/// order.
/// </summary>
public class UIList : Component
{
    /// <summary>
    /// The row that is copied. If null, it is the first child, unless the template already has rows in
    /// <see cref="lstItems"/>.
    /// </summary>
    public UIListItem? mDuplicateFrom;

    /// <summary>All rows, hidden ones included; the first nActiveCount of them show.</summary>
    public List<UIListItem> lstItems = [];

    /// <summary>Whether to call "Reposition" on the node's components when the number of rows has changed.</summary>
    public bool bAutoCallReposition;

    /// <summary>How many rows show. To change it, call <see cref="Duplicate"/>.</summary>
    public int nActiveCount;

    public int ActiveCount
    {
        get
        {
            Wake();
            return nActiveCount;
        }
    }

    protected override void OnCreated()
    {
        if (mDuplicateFrom == null && lstItems.Count > 0)
            nActiveCount = lstItems.Count;
        else if (mDuplicateFrom == null && Node.ChildCount > 0)
            mDuplicateFrom = Node.Child(0).Get<UIListItem>();
        mDuplicateFrom.Show(false);
    }

    /// <summary>Shows exactly that many rows. Without a row to copy, it shows no more than there are.</summary>
    public void Duplicate(int n)
    {
        Wake();
        int before = nActiveCount;
        while (nActiveCount < n)
            if (_DuplicateOne() == null)
                break;
        while (nActiveCount > Math.Max(n, 0))
            lstItems[--nActiveCount].Node.Active = false;
        if (n != before && bAutoCallReposition)
            WhenLive("Reposition", () => Node.Send("Reposition"));
    }

    public UIListItem? DuplicateAppendOne()
    {
        Duplicate(ActiveCount + 1);
        return GetLast();
    }

    public UIListItem? _DuplicateOne()
    {
        if (nActiveCount < lstItems.Count)
        {
            lstItems[nActiveCount].Node.Active = true;
            return lstItems[nActiveCount++];
        }
        if (!mDuplicateFrom.IsAlive() || Node.Spawn(mDuplicateFrom.Node, Node) is not { } copy)
            return null;

        var from = mDuplicateFrom.Node;
        copy.Name = $"{from.Name}:{lstItems.Count:D3}";
        copy.LocalPosition = from.LocalPosition;
        copy.LocalRotation = from.LocalRotation;
        copy.LocalScale = from.LocalScale;
        copy.Active = true;
        var row = copy.Get<UIListItem>()!;
        lstItems.Add(row);
        nActiveCount = lstItems.Count;
        return row;
    }

    public UIListItem? At(int i) => i >= 0 && i < ActiveCount ? lstItems[i] : null;

    public UIListItem? GetByIndex(int i) => At(i);

    public UIListItem? GetLast() => At(ActiveCount - 1);

    /// <summary>The index of the shown row on whose node the component is; 0 if there is none.</summary>
    public int IndexOf(Component? component)
    {
        for (int i = 0; i < ActiveCount; i++)
            if (lstItems[i].Node == component?.Node)
                return i;
        return 0;
    }

    public void DestroyAllHiddenChild()
    {
        Wake();
        for (int i = lstItems.Count - 1; i >= 0; i--)
        {
            if (lstItems[i].Node.Active)
                continue;

            Engine.Destroy(lstItems[i].Node);
            lstItems.RemoveAt(i);
        }
        nActiveCount = lstItems.Count;
    }
}
