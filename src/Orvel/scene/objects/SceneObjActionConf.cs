namespace Orvel;

/// <summary>One thing that a scene object does.</summary>
public struct SceneObjActionConf
{
    /// <summary>"activate", "deactivate", "deactivatecollision", "effect", "shoot", "audio" or "destroy".</summary>
    public string sType;

    /// <summary>The path of the node, the effect or the sound event.</summary>
    public string sContent;

    /// <summary>The projectile of "shoot".</summary>
    public int nContentID;
}
