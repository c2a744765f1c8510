namespace Orvel;

/// <summary>A chapter of the story: its stages, and how strong their enemies are at both ends.</summary>
public sealed class SceneChapterBase
{
    public int idx;
    public string name = "";
    public string res = "";
    public int cate;

    /// <summary>Its place among the chapters of the category.</summary>
    public int serial;
    public int startscene;
    public int startreflvl;
    public int endscene;
    public int endreflvl;
    public float combatrecommandrate;
    public float combatwarnrate;
    public string icon = "";
    public string desc = "";
    public int reqchapter;
    public string ext_param = "";

    public override string ToString() => $"SceneChapterBase:{idx},{name},{cate}-{serial}";
}
