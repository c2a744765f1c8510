namespace Orvel;

/// <summary>The logical side of a hero: it follows the role that its user plays.</summary>
public sealed class PlayerMajor(GameRole? role, GameMode? mode)
    : Player(role, mode),
        GameUser.Listener,
        GameVariableList.Listener
{
    const int ModelField = 2;

    /// <summary>The model of what the hero wears, else that of its class. What has run out is taken off.</summary>
    public override string GetRoleModelFileName()
    {
        string plain = $"{RoleCls}1";
        int idx = GetVariableNum(VARIABLE_SEGMENT_ITEM_ARMED + ModelField, 0);
        if (idx == 0)
            return plain;

        if (
            UserSelf.instance?.mPackage.FindByIdx(idx) is { src.Expiretime: >= 1 and var end }
            && end <= GameTime.CurServerTime
        )
        {
            GameSend.SendRoleUnarmItemByField(mGameRole!, ModelField);
            return plain;
        }
        return ItemBaseConf.Instance.Find(idx)?.Model ?? plain;
    }

    public override void _BuildAll_Sync()
    {
        Engine.Destroy(mPlayerGO);
        mPlayerGO = null;
        mPlayerObj = null;
        _BuildPlayerBaseObj();
        _BuildPlayerMainComp();
        PlaceAtStart();
        _BuildPlayerModel();
        _BuildPlayerWeapon(mParamEx.itWeapon);
        if (mPlayerObj.IsAlive())
            mPlayerObj.OnPlayerBuildComplete();
        bDirty = false;
        StepAndTell();
        bChangeEquipBuild = false;
    }

    public override void _BuildPlayerMainComp() =>
        AddMainComp<PlayerMajorObj>(static hero => new PlayerInput_Self(hero), RoleMoveSpeed);

    public override void _BuildPlayerModel()
    {
        if (!mPlayerObj.IsAlive())
            return;

        string name = GetRoleModelFileName();
        mPlayerObj.PutOnModel(
            PlayerObj.FindModel(PlayerResMgr.eLoadType.hero_model, name, name),
            name,
            mPlayerObj.GetVisualRoot()
        );
    }

    protected override void _BuildWeapon_GUI()
    {
        if (mParamEx.itWeapon != null)
            _BuildPlayerWeapon(mParamEx.itWeapon);
    }

    /// <summary>What is put on the weapon lends it its look.</summary>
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

    /// <summary>The user plays another hero now: this one becomes it.</summary>
    public void OnUserUpdate(UserDef.UserUpdateEvent uev)
    {
        if (uev.result == 1 && uev.usr.GetCurRole() is { } current && current.RoleCls != RoleCls)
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

    /// <summary>Leaves the scene with an afterimage.</summary>
    public void _ReleaseAndGenGhost()
    {
        if (mPlayerGO.IsAlive() && mPlayerObj?.mGhostMgr is { } ghosts && ghosts.IsAlive())
            ghosts.PlayCustom(
                new PlayerGhostStartParam
                {
                    eStyle = (int)PlayerGhost.STYLE.S_ALPHA_COLOR_TEX,
                    eHide = (int)PlayerGhost.HIDEPART.HP_NONE,
                }
            );
        Release(false);
    }
}
