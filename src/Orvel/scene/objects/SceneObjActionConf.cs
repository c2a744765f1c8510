namespace Orvel;

/// <summary>One thing that a scene object does.</summary>
public struct SceneObjActionConf
{
    public string sType;
    public string sContent;
    public int nContentID;
}
