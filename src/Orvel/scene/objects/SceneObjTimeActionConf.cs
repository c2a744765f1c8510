namespace Orvel;

/// <summary>What a scene object does <see cref="fTime"/> seconds after it has entered a state.</summary>
public struct SceneObjTimeActionConf
{
    public float fTime;
    public SceneObjActionConf[] arAction;
}
