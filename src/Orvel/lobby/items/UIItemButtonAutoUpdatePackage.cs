namespace Orvel;

/// <summary>Keeps the item button on the same node up to date.</summary>
public sealed class UIItemButtonAutoUpdatePackage : Component, ItemPackage.Listener, GameUser.Listener
{
    public enum eMode
    {
        /// <summary>Updates the button when this kind of item changes in the bag.</summary>
        package_match_idx = 0,

        /// <summary>Updates the button when one of the item's own records changes, such as an attribute.</summary>
        sub_attr_change = 1,
    }

    public eMode mUpdateMode;

    [NotData]
    public UIItemButton? btnDest;

    protected override void OnCreated() => btnDest = Node.Get<UIItemButton>();

    protected override void OnEnabled()
    {
        if (!btnDest.IsAlive())
            return;

        if (mUpdateMode == eMode.package_match_idx)
            UserFunc.ItemPackage?.AddListener(this);
        else
            UserSelf.Cur?.AddListener(this);
    }

    protected override void OnDisabled()
    {
        UserFunc.ItemPackage?.RemoveListener(this);
        UserSelf.Cur?.RemoveListener(this);
    }

    public void OnPackageEvent(ItemPackage.PackageEvent ev)
    {
        if (btnDest?.mItem?.idx == ev.idx)
            Refresh();
    }

    public void OnUserUpdate(UserDef.UserUpdateEvent uev) { }

    public void OnUserTreeNodeUpdate(UserDef.UserSubNodeUpdateEvent uev)
    {
        if (btnDest?.mItem is { } item && uev.parent?.GetNodeID() == item.id)
            Refresh();
    }

    /// <summary>
    /// Shows the item as it is in the bag now. If it is not there, shows another one of its kind, or a count of 0.
    /// </summary>
    public void Refresh()
    {
        if (btnDest?.mItem is not { } shown || UserFunc.ItemPackage is not { } bag)
            return;

        var same = shown.id != 0 && bag.FindByID(shown.id) is { IsUsable: true } held ? held : null;
        btnDest.ShowItem(same ?? bag.FindByIdx(shown.idx) ?? Item.CreateTempItem(shown.idx, 0));
    }
}
