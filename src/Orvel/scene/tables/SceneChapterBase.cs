namespace Orvel;

/// <summary>A chapter of the story: its first and last stage, and the level of the enemies in these two.</summary>
public sealed class SceneChapterBase
{
    public int idx;
    public string name = "";
    public string res = "";
    public int cate;

    /// <summary>The chapter's number within its category.</summary>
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
