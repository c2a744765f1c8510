using Vorn.Lua;

namespace Orvel;

/// <summary>The model of a weapon, whose parts hang on the bones of whoever holds it.</summary>
[Script]
public partial class WeaponModel : GameModel
{
    public WeaponRebind[] arRebind = [];
    public WeaponSkinMeshRebind[] arSMBind = [];
    public string sOldAnmName = "";

    public void BindToBone(PlayerObj plo) { }
    public void Unbind() { }
    public void Release() { }
    public void AnimationMainUpdate(string sAnmName, float fAnmFrame) { }
    public void PrepareAnimationClip(string clipname) { }
}
