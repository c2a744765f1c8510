/*
 * Holds a message box's five labels, and its title and text as plain strings, with a number for
 * the result.
 */
namespace Orvel;

public partial class UIMessageBox : Component
{
    public UITextLocalize? ltxtTitle;
    public UITextLocalize? ltxtMsg;
    public UITextLocalize? ltxtExtraTip;
    public UITextLocalize? ltxtLeftNo;
    public UITextLocalize? ltxtRightYes;
    public string title = "";
    public string txt = "";
    public int result;
    /// <summary>
    /// The script object and the parameter set are separate references.
    /// </summary>
    public ScriptObject? sobjEvent;
    public FunctionParamSet? fps;
    public bool isForm;
}
