namespace Orvel;

/// <summary>The logical side of a character: the role it plays and how it is to be built. It builds the character in the scene, keeps it stepped and releases it.</summary>
public partial class Player
{
    public sealed class PlayerCreateParamEx
    {
        /// <summary>Goes before the scene's own root for characters.</summary>
        public Node? trPlayerRoot;
        public bool bShowUIInfo = true;
        public bool bAsyncLoad;
        public int eAnmRes = 1;

        /// <summary>Made only for a screen.</summary>
        public bool bIsGUI;
        public bool bUseBoneSimulation;

        /// <summary>Who called the character; 0 without anybody.</summary>
        public long lOwnerID;
        public ModeHeroSkillAssignQueryResult? qHeroAssign;
        public SkillItem? itTechBall;
        public Item? itWeapon;
    }

    /// <summary>A new character is stepped once, so that it stands in its first pose.</summary>
    protected const float FirstStep = 0.001f;

    public PlayerObj? mPlayerObj;
    public Node? mPlayerGO;

    /// <summary>Where the next build puts the character.</summary>
    public Vector3 vInitPos;
    public GameRole? mGameRole;

    /// <summary>The next update builds the character.</summary>
    public bool bDirty { get; set; }

    /// <summary>The fight has let go of the character and waits to release it.</summary>
    public bool bRemoveFromMainLogic;
    public PlayerCreateParamEx mParamEx = new();
    public GameMode? mParentMode;
    public readonly List<PlayerResMgr.LoadRequest> lstAsyncLoadRequest = [];
    public long lID;

    /// <summary>The coming build only follows a change of equipment.</summary>
    public bool bChangeEquipBuild;
    public byte[] bufAttrTempBuf = [];
    public byte[] bufAttr = [];

    public Player(GameRole? role = null, GameMode? mode = null) => _PlayerConstructor(role, mode);

    public long i64ID => lID;
    public GameUser? ParentUser => mGameRole?.mParentUser;
    public long i64UserID => ParentUser?.GetID() ?? 0;
    public virtual string DisplayName => ParentUser?.GetName() ?? "";
    public virtual int RoleCls => mGameRole?.RoleCls ?? 0;

    public void _PlayerConstructor(GameRole? role, GameMode? mode)
    {
        lID = role?.RoleID ?? 0;
        mGameRole = role;
        mParentMode = mode;
        SetDirty();
    }

    /// <summary>The character is built anew where it stands.</summary>
    public void SetDirty()
    {
        bDirty = true;
        if (mPlayerGO.IsAlive())
            vInitPos = mPlayerGO.Position;
    }

    public void SetRoleInfo(GameRole role)
    {
        SetDirty();
        _UpdateRoleInfo(role);
    }

    public void _UpdateRoleInfo(GameRole role) => mGameRole = role;

    public void SetTeam(int t) => mPlayerObj?.SetTeam(t, false);

    public GameVariable? GetVariable(int nVariableType) => mGameRole?.mVar.FindByIdx(nVariableType);

    public int GetVariableNum(int nVariableType, int nDefaultNum) =>
        GetVariable(nVariableType)?.src.Val32 ?? nDefaultNum;

    /// <summary>Once per step of the mode: builds what is due, else steps the character.</summary>
    public virtual void Update(float fTime)
    {
        if (bDirty)
        {
            Build();
            bDirty = false;
        }
        if (mParamEx.bAsyncLoad && lstAsyncLoadRequest.Count > 0)
        {
            for (int i = 0; i < lstAsyncLoadRequest.Count; i++)
                if (!lstAsyncLoadRequest[i].oResult.IsAlive())
                    return;
            lstAsyncLoadRequest.Clear();
            BuildNow();
        }
        if (mPlayerObj.IsAlive() && mPlayerObj.Node.IsLive)
            mPlayerObj.OnUpdate(fTime);
    }

    public virtual void OnLateUpdate()
    {
        if (mPlayerObj.IsAlive() && mPlayerObj.Node.IsLive)
            mPlayerObj.OnLateUpdate(Clock.Delta);
    }

    /// <summary>Releases the character's parts, its model among them, and leaves the mode.</summary>
    /// <param name="bReleaseAndDestroy">False keeps the empty node, and the references to it.</param>
    public virtual void Release(bool bReleaseAndDestroy)
    {
        if (mPlayerObj.IsAlive())
            mPlayerObj.ReleaseSub();
        if (bReleaseAndDestroy && mPlayerGO.IsAlive())
        {
            Engine.Destroy(mPlayerGO);
            mPlayerObj = null;
            mPlayerGO = null;
        }
        mParentMode = null;
    }

    public virtual void UpdateRoleAttr(int nCombat, RoleBattleAttr attr, RoleBattleAttr attrSolo) { }

    public virtual void UpdateVariablePostProc(int cnt) { }

    public virtual void OnUserTreeNodeUpdate(UserDef.UserSubNodeUpdateEvent ev) { }

    public void OnPackageEvent(object pev) { }
}
