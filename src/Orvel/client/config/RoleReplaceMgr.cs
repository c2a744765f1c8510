namespace Orvel;

/// <summary>
/// The effects, projectiles and hit properties that a character or a mode uses in place of others. A replacement is not
/// replaced again.
/// </summary>
public sealed class RoleReplaceMgr
{
    readonly Dictionary<string, string> mapEffReplace = [];
    readonly Dictionary<int, int> mapShootReplace = [];
    readonly Dictionary<int, int> mapHitproReplace = [];

    public void AddEffectReplace(string sOri, string sRep) => mapEffReplace[sOri] = sRep;

    public void AddShootReplace(int nOri, int nRep) => mapShootReplace[nOri] = nRep;

    public void AddHitProReplace(int nOri, int nRep) => mapHitproReplace[nOri] = nRep;

    /// <summary>Only when nobody has replaced it differently since.</summary>
    public void RemoveEffectReplace(string sFrom, string sTo)
    {
        if (mapEffReplace.GetValueOrDefault(sFrom) == sTo)
            mapEffReplace.Remove(sFrom);
    }

    public void RemoveShootReplace(int nOri, int nRep)
    {
        if (mapShootReplace.TryGetValue(nOri, out int now) && now == nRep)
            mapShootReplace.Remove(nOri);
    }

    /// <summary>Removes the replacement whatever it maps to; the caller checks that it is its own.</summary>
    public void RemoveHitProReplace(int nOri) => mapHitproReplace.Remove(nOri);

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

    public string TransEffectByName(string sRes) => mapEffReplace.GetValueOrDefault(sRes, sRes);

    public int TransShoot(int nOldShoot) => mapShootReplace.GetValueOrDefault(nOldShoot, nOldShoot);

    public int TransHitPro(int nOldHitPro) => mapHitproReplace.GetValueOrDefault(nOldHitPro, nOldHitPro);
}
