namespace Orvel;

// How a character comes into the scene.
public partial class Player
{
    /// <summary>
    /// Builds the character at once; with <see cref="PlayerCreateParamEx.bAsyncLoad"/> it only requests the resources.
    /// A character without a mode, or whose mode has been released, joins the current mode.
    /// </summary>
    public void Build()
    {
        if (mParentMode is null or { IsReleased: true })
            mParentMode = GameContext.curGameMode;
        if (!mParamEx.bAsyncLoad)
        {
            BuildNow();
            return;
        }
        _AsyncRequestPlayerRes();
        bDirty = false;
    }

    void BuildNow()
    {
        _BuildAll_Sync();
        StepAndTell();
    }

    /// <summary>
    /// Steps the new character into its first pose, and notifies listeners that it has been built. If the step fails,
    /// the character is kept all the same: the wave of an NPC may end only with its death.
    /// </summary>
    protected void StepAndTell()
    {
        if (mPlayerObj.IsAlive())
            new StepGuard().Run(mPlayerObj, FirstStep, static (character, time) => character.OnUpdate(time));
        PlayerBuildNotifier.Instance.NotifyPlayerBuild(this, bChangeEquipBuild);
    }

    /// <summary>Destroys the old character and builds a new one.</summary>
    public virtual void _BuildAll_Sync()
    {
        Engine.Destroy(mPlayerGO);
        mPlayerGO = null;
        mPlayerObj = null;
        _BuildPlayerBaseObj();
        _BuildPlayerMainComp();
        PlaceAtStart();
        _BuildPlayerModel();
        BuildWeapons();
        PlaceAtStart();
        if (mPlayerObj.IsAlive())
            mPlayerObj.OnPlayerBuildComplete();
        bDirty = false;
        OnBuilt();
        bChangeEquipBuild = false;
    }

    /// <summary>Gives the new character its weapons. Called after <see cref="_BuildPlayerModel"/>.</summary>
    protected virtual void BuildWeapons() { }

    /// <summary>Called when the new character is complete.</summary>
    protected virtual void OnBuilt() { }

    void PlaceAtStart()
    {
        if (mPlayerGO.IsAlive())
            mPlayerGO.Position = vInitPos;
    }

    /// <summary>Makes <see cref="mPlayerGO"/> from its template.</summary>
    public virtual void _BuildPlayerBaseObj()
    {
        mPlayerGO = Node.Spawn(PlayerResMgr.Cur?.pfPlayer);
        if (mPlayerGO != null)
            mPlayerGO.Name = $"{mGameRole?.RoleCls ?? 0}:{lID}";
    }

    /// <summary>Makes <see cref="mPlayerObj"/>. Subclasses choose its class.</summary>
    public virtual void _BuildPlayerMainComp() =>
        AddMainComp<PlayerObj>(static character => new PlayerInput(character), RoleMoveSpeed);

    /// <summary>
    /// The walking and running speed in metres a second; null if "ActBase" has no row for the role's class.
    /// </summary>
    protected (float walk, float run)? RoleMoveSpeed =>
        RoleBaseConfig.Instance().FindRoleBaseByClass(RoleCls) is { } row ? (row.fMoveSpeed, row.fMoveFastSpeed) : null;

    /// <summary>
    /// Adds the <see cref="PlayerObj"/> to <see cref="mPlayerGO"/>, with its owner, input, components and speeds; the
    /// model comes later.
    /// </summary>
    protected void AddMainComp<T>(Func<T, PlayerInput?> input, (float walk, float run)? speed)
        where T : PlayerObj, new()
    {
        if (!mPlayerGO.IsAlive())
            return;

        if (_GetPlayerParent() is { } parent)
            mPlayerGO.MoveUnder(parent, false);
        var character = mPlayerGO.Add<T>();
        mPlayerObj = character;
        character.mOwner = this;
        character.lSummonerID = mParamEx.lOwnerID;
        character.mInput = input(character);
        character.InitComponents();
        SetMoveSpeed(speed);
    }

    protected void SetMoveSpeed((float walk, float run)? speed)
    {
        if (speed is not { } known || mPlayerObj?.mAttr is not { } attr)
            return;

        attr.mBattleAttr.fMoveSpeedOri = known.walk;
        attr.mBattleAttr.fMoveSpeedFastOri = known.run;
    }

    public Node? _GetPlayerParent() =>
        mParamEx.trPlayerRoot.IsAlive() ? mParamEx.trPlayerRoot : GameContext.curGameMode?.mGameScene?.trPlayerRoot;

    /// <summary>Gives the character its model. Does nothing in this class.</summary>
    public virtual void _BuildPlayerModel() { }

    public virtual string GetRoleModelFileName() => "";

    public virtual void _AsyncRequestPlayerRes()
    {
        lstAsyncLoadRequest.Clear();
        string model = GetRoleModelFileName();
        string acts = RoleCls.ToString();
        Request(PlayerResMgr.eLoadType.hero_model, model, model);
        Request(PlayerResMgr.eLoadType.role_anm, acts, acts);
    }

    /// <summary>
    /// Requests a resource that loads in the background; the build waits for it. False if loading cannot begin. A
    /// missing resource still gives true.
    /// </summary>
    protected bool Request(PlayerResMgr.eLoadType kind, string group, string name)
    {
        if (PlayerResMgr.Cur?.LoadRes((int)kind, group, name, true) is not { } request)
            return false;

        lstAsyncLoadRequest.Add(request);
        return true;
    }

    /// <summary>Builds a figure for a screen; null if it cannot be built.</summary>
    public virtual Node? BuildPlayerForGUIDisplay()
    {
        if (Node.Spawn(PlayerResMgr.Cur?.pfUIPlayer) is not { } made)
            return null;

        var figure = made.Add<PlayerObjForGUI>();
        mPlayerObj = figure;
        figure.mOwner = this;
        figure.SetVar("PlayerGUI", 1);
        _BuildPlayerModel_GUI(figure);
        figure.InitComponents();
        SetMoveSpeed(RoleMoveSpeed);
        _BuildWeapon_GUI();
        if (figure.mModel.IsAlive())
            figure.mModel.OnBuildComplete();
        return made;
    }

    protected virtual void _BuildWeapon_GUI() { }

    /// <summary>
    /// Gives a figure its model. A hero gets the variant for screens, whose name ends in "u", if there is one.
    /// </summary>
    public virtual void _BuildPlayerModel_GUI(PlayerObjForGUI? plgui)
    {
        if (!plgui.IsAlive())
            return;

        string name = GetRoleModelFileName();
        const PlayerResMgr.eLoadType kind = PlayerResMgr.eLoadType.hero_model;
        var forScreens = PlayerResMgr.Cur?.LoadOptional(kind, name, name + "u") as Node;
        plgui.PutOnModel(forScreens ?? PlayerObj.FindModel(kind, name, name), name, plgui.Node);
    }
}
