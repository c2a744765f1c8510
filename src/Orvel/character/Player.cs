namespace Orvel;

/// <summary>The logical side of a character.</summary>
public partial class Player
{
    public PlayerObj? mPlayerObj;
    public Node? mPlayerGO;
    public Vector3 vInitPos;
    public GameRole? mGameRole;
    public bool bDirty;
    public bool bRemoveFromMainLogic;
    public Player.PlayerCreateParamEx? mParamEx;
    public GameMode? mParentMode;
    public List<PlayerResMgr.LoadRequest> lstAsyncLoadRequest = [];
    public bool bChangeEquipBuild;
    public byte bufAttrTempBuf;
    public byte bufAttr;

    public long lID;

    /// <summary>A figure for screens; null when it cannot be built.</summary>
    public virtual Node? BuildPlayerForGUIDisplay() => null;
    public virtual string GetRoleModelFileName() => "";

    public partial class PlayerCreateParamEx
    {
        public Node? trPlayerRoot;
        public bool bShowUIInfo = true;
        public bool bAsyncLoad;
        public int eAnmRes = 1;
        public bool bIsGUI;
        public bool bUseBoneSimulation;
        public long lOwnerID;
        public ModeHeroSkillAssignQueryResult? qHeroAssign;
        public SkillItem? itTechBall;
        public Item? itWeapon;
    }
}
