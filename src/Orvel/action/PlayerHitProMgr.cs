namespace Orvel;

/// <summary>All hit properties by id, and the names of damage elements.</summary>
public sealed partial class PlayerHitProMgr
{
    static PlayerHitProMgr? s_Instance;

    readonly List<string> lstTags = [];
    readonly Dictionary<int, PlayerHitPro> mapHitPro = [];

    static PlayerHitProMgr() => StaticState.Register(() => s_Instance = null);

    public static PlayerHitProMgr Instance() => s_Instance ??= new();

    public void Reload() { }
    public PlayerHitPro? Find(int nID) => mapHitPro.GetValueOrDefault(nID);
    /// <summary>0 without a name, -1 for one that nobody knows.</summary>
    public int TagNameToTag(string name) => name == "" ? 0 : lstTags.IndexOf(name);
}
