using Vorn.Lua;

namespace Orvel;

/// <summary>A weapon: held by a character, lying in the scene, or flying.</summary>
[Script]
public partial class WeaponObj : GameSceneEntity
{
    public PlayerObj? mOwner;
    public WeaponModel? mModel;
    public WeaponCharCtrl? mCharCtrl;
    public WeaponMaterialControl? mMtrlCtrl;
    public WeaponActConfGroup? mActConf;
    public readonly List<WeaponState> lstState = [];
    public WeaponState? _CurState;
    /// <summary>Also the group of acts that a character plays while it holds the weapon.</summary>
    public int nActType;
    public bool bUseStateMgr;
    public bool bHitDrop;
    public int nAmmo = 99999999;

    public override eGameSceneEntityType EntityType => eGameSceneEntityType.weapon;

    public void Init(string sRes, int nActType) { }
    public bool SetState(int nState) => false;
    public int GetAction() => 0;
    public void BindToPlayer(PlayerObj? plo) { }
    public void UnbindFromPlayer() { }
    public void DoUpdate(float fTime) { }
    public void ShowParts() { }
    public void HideParts() { }
    public int GetAmmo() => nAmmo;
    public void UseAmmo(int delta) => nAmmo -= delta;
    public void CallScript(string sModule, string sFunc, FunctionParamSet? fps) { }
    public void Release() { }
}
