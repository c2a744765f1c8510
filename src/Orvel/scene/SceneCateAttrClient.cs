namespace Orvel;

/// <summary>What only the client has to know of a category of scenes.</summary>
public partial class SceneCateAttrClient
{
    public int cate, misk_count;
    /// <summary>0: a skill calls only those of the own heroes who are in the fight and alive.</summary>
    public int summon_role_type;
}
