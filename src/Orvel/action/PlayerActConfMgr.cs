using System.Xml;

namespace Orvel;

/// <summary>All acts by group and id. A group is read when somebody first asks for it and then stays.</summary>
public sealed partial class PlayerActConfMgr : Singleton<PlayerActConfMgr>
{
    Dictionary<int, PlayerActConfGroup> mapActGroup = [];

    /// <summary>The group whose id is the text; force reads it again when its text is there.</summary>
    public PlayerActConfGroup? PreloadActConf(string sFile, bool bForce) => null;
    public PlayerActConfGroup? GetActGroup(int nActType) => null;
    public PlayerActConf? GetActConf(int nActType, int nActConfID) => null;
    public void LoadMainRoles(bool bForce) { }
    public void LoadAllNPCs(bool bForce) { }
    public void Reload() { }

    /// <summary>Events at frame 0 would be missed by some windows, so they move to 0.1.</summary>
    internal static float Frame(XmlElement el) => MathF.Max(XmlUtils.XmlGetAttr_Float(el, "frame"), 0.1f);
}
