namespace Orvel;

/// <summary>A button of the lobby that opens a function; scripts read its parts.</summary>
public sealed class UILobbySysBtn : Component
{
    public int nFuncSys;
    public Image? imNotif;
    public string sTag = "";
    public Vector3 vOriPos;
}
