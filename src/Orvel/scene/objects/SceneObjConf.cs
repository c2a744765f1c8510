namespace Orvel;

/// <summary>One kind of scene object: what it looks like and does in each of its states.</summary>
public sealed class SceneObjConf
{
    public int idx;
    public SceneObjHitConf HitConf;
    public SceneObjStateConf[] arStateConf = [];
    public string sTags = "";
    public string sBehitEffectOverride = "";
}
