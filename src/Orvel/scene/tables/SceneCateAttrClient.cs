namespace Orvel;

/// <summary>
/// The client's own data about a category of scenes. The server's is in <see cref="SceneConfMgr.mSceneAttrConf"/>.
/// </summary>
public sealed class SceneCateAttrClient
{
    public int cate;

    /// <summary>The name of the engine scene in which the category's stages are built.</summary>
    public string enginescene = "";
    public string res_win = "";
    public string res_fail = "";
    public int relive;
    public int misk_assign;

    /// <summary>How many tech balls a line-up can hold.</summary>
    public int misk_count;
    public int allow_multi;

    /// <summary>
    /// If 0, a skill can summon a hero only if he is one of the player's heroes in the battle, and alive.
    /// </summary>
    public int summon_role_type;
}
