namespace Orvel;

/// <summary>
/// The logical side of a hero. It follows its user's change of role only if a script has added it to the user's
/// listeners.
/// </summary>
public sealed class PlayerMajor(GameRole? role, GameMode? mode)
    : Player(role, mode),
        GameUser.Listener,
        GameVariableList.Listener
{
    /// <summary>The equipment field whose item gives the hero its model.</summary>
    const int ModelField = 2;

    /// <summary>
    /// The model of the item in <see cref="ModelField"/>, else the plain model of the hero's class. An expired item no
    /// longer counts, and the server is asked to take it off.
    /// </summary>
    public override string GetRoleModelFileName()
    {
        string plain = $"{RoleCls}1";
        int idx = GetVariableNum(VARIABLE_SEGMENT_ITEM_ARMED + ModelField, 0);
        if (idx == 0)
            return plain;

        var worn = UserSelf.instance?.mPackage.FindByIdx(idx);
        if (worn is { src.Expiretime: >= 1 } && worn.src.Expiretime <= GameTime.CurServerTime)
        {
            GameSend.SendRoleUnarmItemByField(mGameRole!, ModelField);
            return plain;
        }
        return ItemBaseConf.Instance.Find(idx)?.Model ?? plain;
    }

    protected override void BuildWeapons() => _BuildPlayerWeapon(mParamEx.itWeapon);

    /// <summary>
    /// Notifies listeners of the build. The base class does so again afterwards, so they are notified twice. If
    /// <see cref="Player.bChangeEquipBuild"/> is set, the first time is omitted.
    /// </summary>
    protected override void OnBuilt() => StepAndTell();

    public override void _BuildPlayerMainComp() =>
        AddMainComp<PlayerMajorObj>(static hero => new PlayerInput_Self(hero), RoleMoveSpeed);

    public override void _BuildPlayerModel()
    {
        if (!mPlayerObj.IsAlive())
            return;

        string name = GetRoleModelFileName();
        var template = PlayerObj.FindModel(PlayerResMgr.eLoadType.hero_model, name, name);
        mPlayerObj.PutOnModel(template, name, mPlayerObj.GetVisualRoot());
    }

    protected override void _BuildWeapon_GUI()
    {
        if (mParamEx.itWeapon != null)
            _BuildPlayerWeapon(mParamEx.itWeapon);
    }

    /// <summary>
    /// Replaces the hero's own weapon by that of the item. If another item is equipped on the weapon item, the weapon
    /// takes that item's model.
    /// </summary>
    public void _BuildPlayerWeapon(Item? itWpn)
    {
        if (!mPlayerObj.IsAlive())
            return;

        mPlayerObj.ReleasePermanentWeapon();
        if (itWpn?.pro is not { } weapon)
            return;
        if (string.IsNullOrEmpty(weapon.Model) && weapon.ClsType == PlayerDef.DEFAULT_EMPTYHAND_ACT)
            return;

        string model = PlayerItemUtils.GetItemEquipOnItem(itWpn, 1)?.pro?.Model ?? weapon.Model;
        if (GameContext.curGameMode?.SpawnWeaponObj(model, weapon.ClsType) is not { } made)
            return;

        mPlayerObj.SetPermanentWeapon(made, false);
        made.bHitDrop = false;
    }

    /// <summary>
    /// When the user has changed to a role of another class, the next update rebuilds the character as that role.
    /// </summary>
    public void OnUserUpdate(UserDef.UserUpdateEvent uev)
    {
        if (uev.result != (int)UserDef.eUserUpdateEventResult.role_change)
            return;

        if (uev.usr.GetCurRole() is { } current && current.RoleCls != RoleCls)
            SetRoleInfo(current);
    }

    public void OnVariableEvent(GameVariableList.VarUpdateEvent ev) { }

    public override void Release(bool bReleaseAndDestroy)
    {
        base.Release(bReleaseAndDestroy);
        if (ParentUser is not { } user)
            return;

        user.RemoveListener(this);
        user.mVar.RemoveListener(this);
    }

    /// <summary>
    /// Releases the hero's parts, such as the model, and leaves an afterimage. The empty node stays, and the
    /// <see cref="PlayerManager"/> keeps the hero.
    /// </summary>
    public void _ReleaseAndGenGhost()
    {
        var afterimage = new PlayerGhostStartParam
        {
            eStyle = (int)PlayerGhost.STYLE.S_ALPHA_COLOR_TEX,
            eHide = (int)PlayerGhost.HIDEPART.HP_NONE,
        };
        if (mPlayerGO.IsAlive() && mPlayerObj?.mGhostMgr is { } ghosts && ghosts.IsAlive())
            ghosts.PlayCustom(afterimage);
        Release(bReleaseAndDestroy: false);
    }
}
