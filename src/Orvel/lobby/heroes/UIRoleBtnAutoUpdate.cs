namespace Orvel;

/// <summary>Keeps the role card on the same node up to date.</summary>
public sealed class UIRoleBtnAutoUpdate : Component, GameVariableList.Listener, GameUser.Listener
{
    /// <summary>Updates the card when the user's slot <see cref="UIRoleBtn.nRoleField"/> changes.</summary>
    public bool bUpdateOnFieldChange = true;

    /// <summary>Updates the card when variables or attributes of the shown hero change.</summary>
    public bool bUpdateOnAttrChange;

    [NotData]
    public UIRoleBtn? btnDest;

    protected override void OnCreated() => btnDest = Node.Get<UIRoleBtn>();

    protected override void OnEnabled()
    {
        if (!btnDest.IsAlive() || UserSelf.Cur is not { } user)
            return;

        if (bUpdateOnFieldChange)
            user.mVar.AddListener(this);
        if (bUpdateOnAttrChange)
            user.AddListener(this);
    }

    protected override void OnDisabled()
    {
        UserSelf.Cur?.mVar.RemoveListener(this);
        UserSelf.Cur?.RemoveListener(this);
    }

    protected override void OnStep()
    {
        if (!bUpdateOnAttrChange || btnDest?.mRole is not { } shown)
            return;

        var latest = Latest(shown);
        if (latest != shown)
            btnDest.ShowRole(latest);
    }

    /// <summary>
    /// The current record of the shown hero. If the player owns the hero, a push or a new login may have replaced the
    /// record that the card shows.
    /// </summary>
    GameRole Latest(GameRole shown) =>
        btnDest is { ShowsOwned: true } && UserSelf.Cur?.lstRoles.FindByID(shown.RoleID) is { } owned ? owned : shown;

    public void OnVariableEvent(GameVariableList.VarUpdateEvent ev)
    {
        if (btnDest is { nRoleField: > 0 and var field } && ev.idx == VARIABLE_SEGMENT_ITEM_ARMED + field)
            btnDest.ShowRoleByField(field);
    }

    public void OnUserUpdate(UserDef.UserUpdateEvent uev) { }

    public void OnUserTreeNodeUpdate(UserDef.UserSubNodeUpdateEvent uev)
    {
        if (uev.NodeType is not (OBJECT_VARIABLE or OBJECT_ATTR) || btnDest?.mRole is not { } role)
            return;

        if (uev.parent?.GetNodeID() == role.RoleID)
            btnDest.ShowRole(Latest(role));
    }
}
