namespace Orvel;

/// <summary>
/// The model of a weapon. While a character holds the weapon, the parts in <see cref="arRebind"/> and
/// <see cref="arSMBind"/> hang on the character's bones.
/// </summary>
public sealed class WeaponModel : GameModel
{
    public WeaponRebind[] arRebind = [];
    public WeaponSkinMeshRebind[] arSMBind = [];

    public override void DoInit(GameModelStartParams msp)
    {
        base.DoInit(msp);
        anmMain ??= Node.Get<ClipPlayer>();
        arRebind = AllBelow<WeaponRebind>();
        arSMBind = AllBelow<WeaponSkinMeshRebind>();
    }

    public void BindToBone(PlayerObj plo)
    {
        foreach (var part in arRebind)
            part.BindToBone(plo);
        foreach (var part in arSMBind)
            part.BindSkinMesh(plo.mModel);
    }

    /// <summary>
    /// Puts the parts back to their positions in the weapon. They keep the scale that binding gave them.
    /// </summary>
    public void Unbind()
    {
        foreach (var part in arRebind)
        {
            if (!part.IsAlive() || part.Node == Node)
                continue;

            part.Node.MoveUnder(Node, false);
            part.Node.LocalPosition = part.vOriLocalPos;
            part.Node.LocalRotation = part.qOriLocalRot;
        }
        foreach (var part in arSMBind)
            if (part.IsAlive())
                part.Unbind();
    }

    public void Release()
    {
        foreach (var part in arRebind)
            Engine.Destroy(part.Node);
        foreach (var part in arSMBind)
            Engine.Destroy(part.Node);
        arRebind = [];
        arSMBind = [];
    }

    public void AnimationMainUpdate(string sAnmName, float fAnmFrame)
    {
        // The clip player is off if the weapon's own state has no clip.
        if (!string.IsNullOrEmpty(sAnmName) && anmMain.IsAlive())
            anmMain.Active = true;
        PoseMain(sAnmName, fAnmFrame, false);
    }

    protected override Clip? FindClip(string name) => PlayerResMgr.Cur?.mWpnAnmClipResMgr.GetAnmClip(name);
}
