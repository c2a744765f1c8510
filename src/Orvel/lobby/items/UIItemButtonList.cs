using System.Collections;

namespace Orvel;

/// <summary>A list of items whose buttons can pop up one after the other.</summary>
public sealed class UIItemButtonList : Component
{
    /// <summary>Each row carries an item button.</summary>
    public UIList? uilst;
    public ScrollView? svItems;

    /// <summary>Seconds between two buttons; 0 shows all at once.</summary>
    public float fItemButtonPopInterval;
    public string sItemPopSound = "";

    /// <summary>Kinds that are never shown.</summary>
    public List<int> lstExcludeItemIdx = [];
    public int nMaxItemButtons = 60;

    /// <summary>The least number of buttons. Those without an item are empty.</summary>
    public int nMinItemBtn;
    public bool bAutoScrollOnShow;
    public bool bReAnimateOnEnable = true;

    [NotData]
    public List<Item> lstItems = [];

    /// <summary>
    /// Called with each button whenever the list fills it, also with those that stay empty.
    /// </summary>
    internal Action<UIItemButton>? Filled;

    Routine? popping;

    /// <summary>Whether buttons are still to pop up. Stays true if the list is hidden meanwhile.</summary>
    bool isPopping;

    public int Count => uilst?.ActiveCount ?? 0;

    public UIItemButton? At(int i) => uilst?.At(i)?.Node.Get<UIItemButton>();

    public UIItemButton? FindByIdx(int nIdx)
    {
        for (int i = 0; i < Count; i++)
            if (At(i) is { } button && button.mItem?.idx == nIdx)
                return button;
        return null;
    }

    protected override void OnEnabled()
    {
        if (bReAnimateOnEnable)
            _ShowItemList();
        else if (isPopping && popping is { IsDone: true })
            _ShowItemListNoAnm();
    }

    /// <summary>Takes items, and pairs of kind and count.</summary>
    public void ShowItemList(IList? lst)
    {
        lstItems.Clear();
        for (int i = 0; i < lst?.Count; i++)
            Add(lst[i] is ItemIdxNumPair pair ? Item.CreateTempItem(pair.idx, pair.num) : lst[i] as Item);
        _ShowItemList();
    }

    /// <summary>The largest sort value comes first.</summary>
    public void ShowItemListSort(List<Item>? lst)
    {
        lstItems.Clear();
        foreach (var item in (lst ?? []).OrderByDescending(static item => item.sort))
            Add(item);
        _ShowItemList();
    }

    void Add(Item? item)
    {
        if (item != null && !lstExcludeItemIdx.Contains(item.idx))
            lstItems.Add(item);
    }

    public void Clear()
    {
        lstItems.Clear();
        _ShowItemList();
    }

    void _ShowItemList()
    {
        popping?.Stop();
        popping = null;
        if (IsLive)
            popping = Run(crShowItemList());
        else
            _ShowItemListNoAnm();
    }

    int ButtonCount => Math.Max(Math.Min(nMaxItemButtons, lstItems.Count), nMinItemBtn);

    IEnumerator<Wait> crShowItemList()
    {
        if (!uilst.IsAlive())
            yield break;

        if (svItems.IsAlive())
            svItems.Rebuild();
        isPopping = true;
        int count = ButtonCount;
        // The copying is done now: the rows that pop up later only have to be filled.
        uilst.Duplicate(count);
        uilst.Duplicate(0);
        for (int i = 0; i < count; i++)
        {
            if (!ShowNext(i, out var row))
                break;

            if (i < lstItems.Count)
            {
                if (bAutoScrollOnShow && svItems.IsAlive())
                    UIUtils.DraggablePanelShowChild(svItems, row, null);
                if (sItemPopSound != "")
                    GameAudioMgr.Instance.TriggerSimple(sItemPopSound);
            }
            if (fItemButtonPopInterval > 0)
                yield return Wait.Seconds(fItemButtonPopInterval);
        }
        isPopping = false;
    }

    void _ShowItemListNoAnm()
    {
        isPopping = false;
        if (!uilst.IsAlive())
            return;

        uilst.Duplicate(0);
        if (svItems.IsAlive())
            svItems.Rebuild();
        for (int i = 0; i < ButtonCount; i++)
            if (!ShowNext(i, out _))
                return;
    }

    /// <summary>Adds a button and shows the item with this index on it. False if there is no button to add.</summary>
    bool ShowNext(int i, out Node? row)
    {
        row = uilst!.DuplicateAppendOne()?.Node;
        if (row?.Get<UIItemButton>() is not { } button)
            return false;

        // One item that cannot be shown must not keep the others away.
        try
        {
            button.ShowItem(i < lstItems.Count ? lstItems[i] : null);
            Filled?.Invoke(button);
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
        return true;
    }
}
