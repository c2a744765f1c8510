namespace Orvel;

public partial class PlayerResMgr : Component
{
    public PlayerResMgr? _inst;
    public Node? pfPlayer;
    public Node? pfLobbyNPC;
    public Node? pfUIPlayer;
    public Node? pfPetMain;
    public Node? pfShoot;
    public Node? pfWeapon;
    public Node? pfPickObj;
    public List<PlayerResMgr.LoadRequest> lstRequest = [];
    public PlayerAnmClipResMgr? mAnmClipResMgr;
    public WeaponAnmClipResMgr? mWpnAnmClipResMgr;
    public string BUNDLE_DIR = "";

    public partial class LoadRequest
    {
        public int eType;
        public string sGroup = "";
        public string sResFile = "";
        public bool bAsync;
    }

    public enum eLoadType
    {
        none = 0,
        hero_model = 1,
        npc_model = 2,
        role_anm = 11,
        weapon = 31,
        pet = 32,
    }
}
