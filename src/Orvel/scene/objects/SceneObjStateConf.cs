namespace Orvel;

/// <summary>One state of a scene object.</summary>
public sealed class SceneObjStateConf
{
    public int id;
    public float fHPRatioMax, fHPRatioMin;
    public SceneObjAnmConf AnmConf;
    public SceneObjActionConf[]? arAction_Enter, arAction_Exit;
    public SceneObjTimeActionConf[] arTimeAction = [];
}
