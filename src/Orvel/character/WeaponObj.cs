namespace Orvel;

public partial class WeaponObj : GameSceneEntity
{
    public PlayerObj? mOwner;
    public WeaponModel? mModel;
    public WeaponCharCtrl? mCharCtrl;
    public WeaponMaterialControl? mMtrlCtrl;
    public WeaponActConfGroup? mActConf;
    public List<WeaponState> lstState = [];
    public WeaponState? _CurState;
    public int nActType;
    public bool bUseStateMgr;
    public bool bHitDrop;
    public int nAmmo;
}
