namespace Orvel;

/// <summary>
/// Shows a character on a screen: builds it, starts its act, turns it as the player drags, and releases it.
/// </summary>
public sealed class UIPlayer3D : Component
{
    const int WeaponField = (int)ClientDef.ItemField.ITEM_FIELD_ROLE_WEAPON;

    [NotData]
    public Player? mPlayer;

    [NotData]
    public PlayerObjForGUI? mPlayerObj;

    /// <summary>Keeps the character in the drawing order of a canvas.</summary>
    public UIObjRenderQueueAssign? mRqAss;

    /// <summary>In degrees about the upright axis.</summary>
    public float fRotation = 90;
    public eUIPlayer3DPositionScheme mPosScheme;

    /// <summary>The node that is moved, turned and scaled by the display row of the character's class.</summary>
    public Node? trRoleUIParamForPos;

    /// <summary>The act that the character performs; 0 stands for <see cref="ActIds.Stand"/>.</summary>
    public int nDefaultPlayerAction;

    /// <summary>
    /// The rotation that the template gives. <see cref="fRotation"/> returns to it whenever the component becomes
    /// active.
    /// </summary>
    public float fOriRotation { get; private set; }

    protected override void OnCreated() => fOriRotation = fRotation;

    protected override void OnEnabled() => fRotation = fOriRotation;

    protected override void OnRemoved() => ReleasePlayer();

    public GameRole? GetRole() => mPlayer?.mGameRole;

    /// <summary>Options: "UseBoneSimulation" 1 lets hair and cloth swing.</summary>
    public void ShowPlayer(GameRole? gr, FunctionParamSet? fps)
    {
        if (gr == null)
        {
            ReleasePlayer();
            return;
        }
        var hero = new PlayerMajor(gr, null);
        hero.mParamEx.bIsGUI = true;
        hero.mParamEx.bShowUIInfo = false;
        hero.mParamEx.bUseBoneSimulation = fps?.SafeI("UseBoneSimulation", 0) == 1;
        hero.mParamEx.itWeapon = gr.GetItemByField(WeaponField);
        ShowPlayerDirect(hero, fps);
    }

    public void ShowPlayerByCls(int cls, FunctionParamSet? fps)
    {
        if (cls == 0)
            ReleasePlayer();
        else if (PlayerUtils.NewGameRoleByCls(cls) is { } role)
            ShowPlayer(role, fps);
    }

    public void ShowNPC(RoleNPCConfItem? conf)
    {
        ReleasePlayer();
        if (conf == null)
            return;

        var npc = NPC.Create(PlayerUtils.NewGameRoleByCls(conf.idx), conf, null);
        npc.mParamEx.bIsGUI = true;
        ShowPlayerDirect(npc, null);
    }

    public void ShowPlayerDirect(Player? pl, FunctionParamSet? fps)
    {
        ReleasePlayer();
        mPlayer = pl;
        if (pl?.BuildPlayerForGUIDisplay() is not { } made || made.Get<PlayerObjForGUI>() is not { } figure)
            return;

        mPlayerObj = figure;
        made.MoveUnder(Node, keepWorld: false);
        made.LocalPosition = Vector3.Zero;
        made.LocalRotation = Quaternion.Identity;
        made.LocalScale = Vector3.One;
        GameUtils.SetLayerRecursive(made, Node.Layer);
        figure.CompleteFigure();
        int rest = nDefaultPlayerAction == 0 ? ActIds.Stand : nDefaultPlayerAction;
        if (figure.mStateMgr is { } states)
            states.nDefaultStandStateParam = rest;
        figure.SetAction(rest);
        SetRotation(fRotation);

        // Brings everything up to date for the first frame in which the character is drawn.
        figure.mPlayerMtrlCtrl?.Update(Clock.Delta);
        if (mRqAss.IsAlive())
            mRqAss._RefreshObjRenderQueue();
        _AutoSetPosForRoleCls(pl.RoleCls);
        figure.OnUpdate(0);
        Node.Send("OnShowPlayer");
    }

    public void ReleasePlayer()
    {
        if (!mPlayerObj.IsAlive())
            return;

        Engine.Destroy(mPlayerObj.Node);
        mPlayerObj = null;
        mPlayer = null;
    }

    public void SetRotation(float f)
    {
        fRotation = f;
        if (mPlayerObj.IsAlive())
            mPlayerObj.Node.LocalEuler = new(0, f, 0);
    }

    /// <summary>A drag across the whole screen is a full turn.</summary>
    public void OnRoleDrag(Vector2 vDrag) => SetRotation(fRotation - vDrag.X / Draw.Width * 360);

    public void _AutoSetPosForRoleCls(int cls)
    {
        if (!trRoleUIParamForPos.IsAlive())
            return;

        var (at, turn, scale) = (Vector3.Zero, Vector3.Zero, 1f);
        if (RoleBaseConfig.Instance().FindRoleUIConf(cls) is { } row)
            switch (mPosScheme)
            {
                case eUIPlayer3DPositionScheme.general:
                    at = row.offset;
                    turn = row.rot;
                    scale = row.scale;
                    break;
                case eUIPlayer3DPositionScheme.dlg:
                    at = new(0, row.uidlg_y, 0);
                    scale = row.uidlg_scale;
                    break;
                default:
                    return;
            }
        trRoleUIParamForPos.LocalPosition = at;
        trRoleUIParamForPos.LocalEuler = turn;
        trRoleUIParamForPos.LocalScale = new(scale);
    }
}
