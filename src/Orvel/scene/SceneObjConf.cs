/*
 * Configures a scene object with states, tags and an optional set of hit rules.
 */
namespace Orvel;

public partial class SceneObjConf
{
    public int idx;
    public SceneObjHitConf? HitConf;
    public SceneObjStateConf[] arStateConf = [];
    public string sTags = "";
    public string sBehitEffectOverride = "";
}
