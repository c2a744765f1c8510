namespace Orvel;

/// <summary>A chapter of the story: its stages, and how strong their enemies are at both ends.</summary>
public sealed class SceneChapterBase
{
    public int idx;
    public string name = "", res = "";
    public int cate;
    /// <summary>Its place among the chapters of the category.</summary>
    public int serial;
    public int startscene, startreflvl, endscene, endreflvl;
    public float combatrecommandrate, combatwarnrate;
    public string icon = "", desc = "";
    public int reqchapter;
    public string ext_param = "";

    public override string ToString() => $"SceneChapterBase:{idx},{name},{cate}-{serial}";
}
