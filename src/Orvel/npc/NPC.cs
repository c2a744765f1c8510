namespace Orvel;

/// <summary>The logical side of an NPC: builds the character that a row of "RoleNPC" describes.</summary>
public partial class NPC : Player
{
    public RoleNPCConfItem? mRoleNPCConf { get; set; }

    /// <summary>
    /// The row with which the NPC was spawned: from "SceneNPC", or made up by the caller. Null for figures on screens.
    /// </summary>
    public SceneNpcConfItem? mSceneNPCConf;

    /// <summary>The idx in "RoleAttrCalc" by which the NPC's attributes were calculated.</summary>
    public int nAttrIdx;

    /// <summary>
    /// The number of the reference character against which the NPC's attributes were calculated. 2.5, for example,
    /// stands for a blend of the characters 2 and 3.
    /// </summary>
    public float fAttrRef;
    public int GroupID;
    public int nDropPickItemGroup;

    public NPC(GameRole? role = null, RoleNPCConfItem? row = null, GameMode? mode = null)
        : base(role, mode)
    {
        mRoleNPCConf = row;
        nDropPickItemGroup = row?.drop_item_group ?? 0;
    }

    /// <summary>Creates the class of NPC that the <see cref="RoleNPCConfItem.stype"/> of the row names.</summary>
    internal static NPC Create(GameRole role, RoleNPCConfItem? row, GameMode? mode) =>
        row?.stype switch
        {
            "npcp" => new NPCP(role, row, mode),
            "sceneobj" => new NPCSceneObj(row.idx, role, row, mode),
            _ => new NPC(role, row, mode),
        };

    public override int RoleCls => mRoleNPCConf?.actid ?? 0;
    public override string DisplayName => mRoleNPCConf?.name ?? "";

    public override string GetRoleModelFileName() => mRoleNPCConf?.model ?? "";

    /// <summary>The group of the NPC's clips: its model's number without the last digit.</summary>
    public int GetAnmIdx() => GameUtils.String2IntList(mRoleNPCConf?.model) is [var model, ..] ? model / 10 : 0;

    /// <summary>
    /// The class that the build gives to the NPC's role; null leaves the role's class as it is. For a plain NPC, it is
    /// the idx of its row. Without the last digit, that is its act group.
    /// </summary>
    protected virtual int? ClassForBuild => mRoleNPCConf?.idx;

    public override void _BuildAll_Sync()
    {
        if (mGameRole != null && ClassForBuild is { } cls)
            mGameRole.src.Cls = cls;
        base._BuildAll_Sync();
    }

    protected override void OnBuilt() => _BuildBornEffects();

    public override void _BuildPlayerBaseObj()
    {
        if (mRoleNPCConf?.title != NpcType.Lobby)
        {
            base._BuildPlayerBaseObj();
            return;
        }
        if (PlayerResMgr.Cur?.pfLobbyNPC is not { } template)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, "There is no template for people of the lobby: they do not appear");
            return;
        }
        mPlayerGO = Node.Spawn(template, _GetPlayerParent());
        if (mPlayerGO != null)
            mPlayerGO.Name = $"{DisplayName}:{lID}";
    }

    protected (float walk, float run)? RowMoveSpeed =>
        mRoleNPCConf is { move_speed: var speed } ? (speed, speed) : null;

    public override void _BuildPlayerMainComp() =>
        AddMainComp<NPCObj>(static npc => new PlayerInput_NPC(npc), RowMoveSpeed);

    public override void _BuildPlayerModel()
    {
        if (mPlayerObj.IsAlive() && FindModel() is { } model)
            mPlayerObj.PutOnModel(model, GetRoleModelFileName(), mPlayerObj.GetVisualRoot());
    }

    public override void _BuildPlayerModel_GUI(PlayerObjForGUI? plgui)
    {
        if (plgui.IsAlive() && FindModel() is { } model)
            plgui.PutOnModel(model, GetRoleModelFileName(), plgui.Node);
    }

    /// <summary>
    /// The group under which an NPC's model and clips are loaded: the model's name without its last character.
    /// </summary>
    static string GroupOf(string model) => model[..^1];

    protected virtual Node? FindModel()
    {
        string model = GetRoleModelFileName();
        if (model != "")
            return PlayerObj.FindModel(PlayerResMgr.eLoadType.npc_model, GroupOf(model), model);

        LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"NPC {mRoleNPCConf?.idx} has no model");
        return null;
    }

    public override void _AsyncRequestPlayerRes()
    {
        lstAsyncLoadRequest.Clear();
        string model = GetRoleModelFileName();
        if (model == "")
            return;

        string group = GroupOf(model);
        if (Request(PlayerResMgr.eLoadType.npc_model, group, model))
            Request(PlayerResMgr.eLoadType.role_anm, group, group);
    }

    /// <summary>Starts the AI that the NPC's placement names, or else the one that its "RoleNPC" row names.</summary>
    public void StartDefaultAI()
    {
        if (!mPlayerObj.IsAlive())
            return;

        mPlayerObj.sDefaultAIName = mSceneNPCConf is { ai: { Length: > 0 } placed } ? placed : mRoleNPCConf?.ai ?? "";
        mPlayerObj.StartAIDefault();
    }

    protected void _BuildBornEffects()
    {
        if (!mPlayerGO.IsAlive() || mSceneNPCConf?.borneff is not { Length: > 0 } name)
            return;

        if (PlayerBornEffectConfMgr.Instance.GetBornEffConf(name) is { } conf)
            (mPlayerGO.Get<PlayerBornEffect>() ?? mPlayerGO.Add<PlayerBornEffect>()).Init(conf);
        else
            LogMgr.LogWarning(LogMgr.LOG_DEVELOPER, "BornEff not found:" + name);
    }

    /// <summary>
    /// Gives the NPC the ustates of its placement, whatever their probability, then full HP and its triggers.
    /// </summary>
    public void InitBornUstateAndTrigger()
    {
        if (!mPlayerObj.IsAlive() || mPlayerObj.mUstateMgr is not { } ustates || mSceneNPCConf is not { } placed)
            return;

        foreach (string text in placed.ustate.Split(';'))
            if (BattleUstateStartParamConf.Parse(text) is { } start)
                ustates.AddUstate(new(start.idx, start.dur, start.str, 1, new() { caster = mPlayerObj }));
        mPlayerObj.SetHPToMax();

        string triggers = placed.addtrigger != "" ? placed.addtrigger : mRoleNPCConf?.addtrigger ?? "";
        foreach (string text in triggers.Split(';'))
        {
            if (BattleInstantAddTriggerParams.Parse(text) is not { } add)
                continue;

            var row = ItemTriggerConf.Instance.GetConfByItemAndLevel_Lerp(add.idx, add.attr, add.lvl);
            if (PlayerTriggerMgr.NewTriggerNodeFromTriggerConf(row) is { } node)
                mPlayerObj.mTriggerMgr?.AddTriggerNode(node);
        }
    }
}
