namespace Orvel;

/// <summary>What only the client has to know of a category of scenes.</summary>
public partial class SceneCateAttrClient
{
    public int cate, misk_count;
}
