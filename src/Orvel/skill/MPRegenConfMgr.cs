namespace Orvel;

/// <summary>How fast SP comes back, by time and by being hit. Nothing in the client uses the rates yet.</summary>
public sealed class MPRegenConfMgr
{
    static MPRegenConfMgr? s_Instance;

    public float fRegenByTime;
    public float fRegenByBeHit;

    static MPRegenConfMgr() => StaticState.Register(() => s_Instance = null);

    public MPRegenConfMgr() => _InitConf();

    public static MPRegenConfMgr Instance => s_Instance ??= new();

    /// <summary>Reads the table "MP": a header, then a line for each rate, with its value in the third cell.</summary>
    void _InitConf()
    {
        var table = LocalTable.NewTableFromAsset(ConfigMgr.Instance.GetConfigText("MP"));
        fRegenByTime = table.GetContentFloat(0, 2, 0);
        fRegenByBeHit = table.GetContentFloat(1, 2, 0);
    }
}
