/*
 * Writes a file's name into a label and, on a click, hands itself to a script, which can read the
 * name from sFile.
 */
namespace Orvel;

/// <summary>A row that stands for a file on this device.</summary>
public sealed class UILocalFileBtn : Component, IPointerClick
{
    public UITextLocalize? txtName;
    public UILuaNode? nodeEvent;
    public string sEventClick = "";
    public string sFile = "";

    public void ShowFile(string sFile)
    {
        // Kept apart from the label so that the click's receiver can read it.
        this.sFile = sFile;
        txtName.Write(sFile);
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive)
            nodeEvent?.OnEventWithParam(sEventClick, ScriptUtils.GetParams1(this));
    }
}
