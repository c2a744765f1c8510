namespace Orvel;

/// <summary>What only the client has to know of a category of scenes.</summary>
public sealed class SceneCateAttrClient
{
    public int cate;

    /// <summary>The engine scene of its stages.</summary>
    public string enginescene = "";
    public string res_win = "";
    public string res_fail = "";
    public int relive;
    public int misk_assign;

    /// <summary>Places for tech balls in a line-up.</summary>
    public int misk_count;
    public int allow_multi;

    /// <summary>0: a hero is only called while the player's own one is there and alive.</summary>
    public int summon_role_type;
}
