using System.Collections;

namespace Orvel;

/// <summary>
/// The NPCs that stages can place, from the table "SceneNPC". Scripts read the table and hand it over.
/// </summary>
public sealed class SceneNpcConf : Singleton<SceneNpcConf>
{
    public readonly List<SceneNpcConfItem> lstConf = [];

    public bool data_complete => lstConf.Count > 0;

    /// <summary>Replaces the rows by those of the list; null or an empty list changes nothing.</summary>
    public void SetConfig(IList? conf_src)
    {
        if (conf_src is not { Count: > 0 })
            return;

        SceneNpcConfItem[] rows = [.. conf_src.OfType<SceneNpcConfItem>()];
        lstConf.Clear();
        lstConf.AddRange(rows);
    }

    public SceneNpcConfItem? GetNPC(int sn)
    {
        for (int i = 0; i < lstConf.Count; i++)
            if (lstConf[i].serial == sn)
                return lstConf[i];
        return null;
    }
}
