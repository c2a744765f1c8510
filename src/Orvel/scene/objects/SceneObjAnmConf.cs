namespace Orvel;

/// <summary>The animation of a scene object's state.</summary>
public struct SceneObjAnmConf
{
    public string? sName;
}
