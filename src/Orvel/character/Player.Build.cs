namespace Orvel;

// How a character comes into the scene.
public partial class Player
{
    /// <summary>At once, or as soon as an update finds all that was asked for.</summary>
    public void Build()
    {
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

    protected void StepAndTell()
    {
        if (mPlayerObj.IsAlive())
            mPlayerObj.OnUpdate(FirstStep);
        PlayerBuildNotifier.Instance.NotifyPlayerBuild(this, bChangeEquipBuild);
    }

    public virtual void _BuildAll_Sync()
    {
        Engine.Destroy(mPlayerGO);
        mPlayerGO = null;
        mPlayerObj = null;
        _BuildPlayerBaseObj();
        _BuildPlayerMainComp();
        PlaceAtStart();
        _BuildPlayerModel();
        PlaceAtStart();
        if (mPlayerObj.IsAlive())
            mPlayerObj.OnPlayerBuildComplete();
        bChangeEquipBuild = bDirty = false;
    }

    protected void PlaceAtStart()
    {
        if (mPlayerGO.IsAlive())
            mPlayerGO.Position = vInitPos;
    }

    public virtual void _BuildPlayerBaseObj()
    {
        mPlayerGO = Node.Spawn(PlayerResMgr.Cur?.pfPlayer);
        if (mPlayerGO != null)
            mPlayerGO.Name = $"{mGameRole?.RoleCls ?? 0}:{lID}";
    }

    public virtual void _BuildPlayerMainComp() =>
        AddMainComp<PlayerObj>(static character => new PlayerInput(character), RoleMoveSpeed);

    /// <summary>The character's walking and running speed; none when no table knows it.</summary>
    protected (float walk, float run)? RoleMoveSpeed =>
        RoleBaseConfig.Instance().FindRoleBaseByClass(RoleCls) is { } row ? (row.fMoveSpeed, row.fMoveFastSpeed) : null;

    /// <summary>Makes the object a character of that kind, with what every kind needs before its model.</summary>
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
        if (speed is { } known && mPlayerObj?.mAttr is { } attr)
            (attr.mBattleAttr.fMoveSpeedOri, attr.mBattleAttr.fMoveSpeedFastOri) = known;
    }

    public Node? _GetPlayerParent() =>
        mParamEx.trPlayerRoot.IsAlive() ? mParamEx.trPlayerRoot : GameContext.curGameMode?.mGameScene?.trPlayerRoot;

    public virtual void _BuildPlayerModel() { }

    public virtual string GetRoleModelFileName() => "";

    public virtual void _AsyncRequestPlayerRes()
    {
        lstAsyncLoadRequest.Clear();
        string model = GetRoleModelFileName(),
            acts = RoleCls.ToString();
        Request(PlayerResMgr.eLoadType.hero_model, model, model);
        Request(PlayerResMgr.eLoadType.role_anm, acts, acts);
    }

    protected bool Request(PlayerResMgr.eLoadType kind, string group, string name)
    {
        if (PlayerResMgr.Cur?.LoadRes((int)kind, group, name, true) is not { } request)
            return false;

        lstAsyncLoadRequest.Add(request);
        return true;
    }

    /// <summary>A figure for screens; null when it cannot be built.</summary>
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

    /// <summary>A model made for screens goes before the one of the scene.</summary>
    public virtual void _BuildPlayerModel_GUI(PlayerObjForGUI? plgui)
    {
        if (!plgui.IsAlive())
            return;

        string name = GetRoleModelFileName();
        const PlayerResMgr.eLoadType kind = PlayerResMgr.eLoadType.hero_model;
        plgui.PutOnModel(
            PlayerObj.FindModel(kind, name, name + "u") ?? PlayerObj.FindModel(kind, name, name),
            name,
            plgui.Node
        );
    }
}
