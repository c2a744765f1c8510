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

    /// <summary>How many tech balls a line-up can hold.</summary>
    public int misk_count;
    public int allow_multi;

    /// <summary>0: a skill can only summon a hero who is among the player's heroes in the battle, and alive.</summary>
    public int summon_role_type;
}
