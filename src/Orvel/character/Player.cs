namespace Orvel;

/// <summary>
/// The logical side of a character: the role that it plays and how it is to be built. It builds the
/// <see cref="PlayerObj"/> in the scene and releases it.
/// </summary>
public partial class Player
{
    public sealed class PlayerCreateParamEx
    {
        public const int LobbyAnimations = 1;
        public const int BattleAnimations = 2;
        public const int OwnHeroAnimations = 4;

        /// <summary>The parent of the character's node; null for the scene's own root of characters.</summary>
        public Node? trPlayerRoot;

        /// <summary>If false, the character gets no <see cref="PlayerInfoBoard"/>.</summary>
        public bool bShowUIInfo = true;

        /// <summary>Whether the build waits for resources that load in the background.</summary>
        public bool bAsyncLoad;

        /// <summary>
        /// The set of animations, as one of the constants above. The client sets this, but does not read it.
        /// </summary>
        public int eAnmRes = LobbyAnimations;

        /// <summary>
        /// Whether the effects take the layer of the character when they start. <see cref="UIPlayer3D"/> sets this for
        /// the heroes and NPCs that it creates.
        /// </summary>
        public bool bIsGUI;

        /// <summary>Whether hair and cloth swing.</summary>
        public bool bUseBoneSimulation;

        /// <summary>The id of a summoned hero's summoner; 0 for all others, summoned NPCs included.</summary>
        public long lOwnerID;

        /// <summary>
        /// The line-up that brought the hero into the battle. A summoned hero has the line-up of the summoner. Null for
        /// all others.
        /// </summary>
        public ModeHeroSkillAssignQueryResult? qHeroAssign;

        /// <summary>Not used: scripts take the tech ball from <see cref="qHeroAssign"/>.</summary>
        public SkillItem? itTechBall;

        /// <summary>The item of the hero's own weapon; null for bare hands.</summary>
        public Item? itWeapon;
    }

    /// <summary>Seconds by which a new character is stepped, so that it stands in its first pose.</summary>
    protected const float FirstStep = 0.001f;

    /// <summary>
    /// The character in the scene, or the figure on a screen. Null before the build, and after a release that destroys
    /// it.
    /// </summary>
    public PlayerObj? mPlayerObj;

    /// <summary>The node of <see cref="mPlayerObj"/>; null for a figure on a screen.</summary>
    public Node? mPlayerGO;

    /// <summary>
    /// The position at which the next build puts the character. If <see cref="PlayerAttr.bFixPosition"/> is set, the
    /// character also stays there.
    /// </summary>
    public Vector3 vInitPos;
    public GameRole? mGameRole;

    /// <summary>Whether the next update builds the character.</summary>
    public bool bDirty { get; set; }

    /// <summary>
    /// Whether the character no longer takes part: it cannot be a target, pushes nobody and does not count in its
    /// group. The battle releases it once its node is inactive or destroyed.
    /// </summary>
    public bool bRemoveFromMainLogic;

    public PlayerCreateParamEx mParamEx = new();

    /// <summary>
    /// The mode that the character belongs to; null for a figure on a screen and after the release. A character that
    /// has no mode when it is built joins the current one.
    /// </summary>
    public GameMode? mParentMode;

    /// <summary>The requests for resources that an asynchronous build waits for.</summary>
    public readonly List<PlayerResMgr.LoadRequest> lstAsyncLoadRequest = [];

    /// <summary>
    /// The id by which the mode finds the character: the id of the role with which it was created, or 0 without a role.
    /// </summary>
    public long lID;

    /// <summary>
    /// Scripts can set this when only the equipment has changed. The next build still renews the whole character, and
    /// clears this.
    /// </summary>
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

    /// <summary>Makes the next update rebuild the character where it stands.</summary>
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

    /// <summary>
    /// Builds the character if that is due, then steps it; waits while its resources are loading. A battle does not
    /// call this, but steps <see cref="mPlayerObj"/> itself.
    /// </summary>
    public virtual void Update(float fTime)
    {
        BuildIfDirty();
        if (mParamEx.bAsyncLoad && lstAsyncLoadRequest.Count > 0)
        {
            // The loader removes failed requests from its list, too. The character is then built without the resource,
            // as in a synchronous build.
            for (int i = 0; i < lstAsyncLoadRequest.Count; i++)
                if (PlayerResMgr.Cur?.lstRequest.Contains(lstAsyncLoadRequest[i]) == true)
                    return;
            lstAsyncLoadRequest.Clear();
            BuildNow();
        }
        if (mPlayerObj.IsAlive() && mPlayerObj.Node.IsLive)
            mPlayerObj.OnUpdate(fTime);
    }

    internal void BuildIfDirty()
    {
        if (!bDirty)
            return;

        Build();
        bDirty = false;
    }

    public virtual void OnLateUpdate()
    {
        if (mPlayerObj.IsAlive() && mPlayerObj.Node.IsLive)
            mPlayerObj.OnLateUpdate(Clock.Delta);
    }

    /// <summary>Releases the character's parts, such as its model, and clears <see cref="mParentMode"/>.</summary>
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
