namespace Orvel;

/// <summary>What a scene object does so many seconds after it came into a state.</summary>
public struct SceneObjTimeActionConf
{
    public float fTime;
    public SceneObjActionConf[] arAction;
}
