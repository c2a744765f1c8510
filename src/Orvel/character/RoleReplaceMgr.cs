namespace Orvel;

/// <summary>
/// The effects, projectiles and hit properties that a character uses in place of others. A replacement is not replaced
/// again.
/// </summary>
public sealed class RoleReplaceMgr
{
    // Ustates write to these maps directly, each as a holder of its own. The methods that add or remove a replacement
    // are for scripts, which together count as one holder.
    internal readonly HeldMap<string, string> mapEffReplace = new();
    internal readonly HeldMap<int, int> mapShootReplace = new();
    internal readonly HeldMap<int, int> mapHitproReplace = new();

    public void AddEffectReplace(string sOri, string sRep) => mapEffReplace.Hold(sOri, null, sRep);

    public void AddShootReplace(int nOri, int nRep) => mapShootReplace.Hold(nOri, null, nRep);

    public void AddHitProReplace(int nOri, int nRep) => mapHitproReplace.Hold(nOri, null, nRep);

    /// <summary>Ends the replacement, unless scripts have replaced the effect by another one since.</summary>
    public void RemoveEffectReplace(string sFrom, string sTo) => mapEffReplace.Release(sFrom, null, sTo);

    public void RemoveShootReplace(int nOri, int nRep) => mapShootReplace.Release(nOri, null, nRep);

    public void RemoveHitProReplace(int nOri) => mapHitproReplace.Release(nOri, null);

    /// <summary>Applies a group of the replacement table.</summary>
    public void AddReplaceByIdx(int idx)
    {
        if (RoleReplaceConf.Instance.FindByIdx(idx) is not { } group)
            return;

        foreach (var pair in group.lstPairs)
        {
            if (pair.sOldEff != "")
                AddEffectReplace(pair.sOldEff, pair.sNewEff);
            if (pair.nOldShoot != 0)
                AddShootReplace(pair.nOldShoot, pair.nNewShoot);
        }
    }

    public string TransEffectByName(string sRes) => mapEffReplace.ValueOr(sRes, sRes);

    public int TransShoot(int nOldShoot) => mapShootReplace.ValueOr(nOldShoot, nOldShoot);

    public int TransHitPro(int nOldHitPro) => mapHitproReplace.ValueOr(nOldHitPro, nOldHitPro);
}
