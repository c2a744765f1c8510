namespace Orvel;

/// <summary>For scripts: data about a button of the lobby that opens a function.</summary>
public sealed class UILobbySysBtn : Component
{
    public int nFuncSys;
    public Image? imNotif;
    public string sTag = "";
    public Vector3 vOriPos;
}
