/*
 * Holds one label, which shows the translation of the text it is given.
 */
namespace Orvel;

public partial class UIOpGuideBlocker : Component
{
    public UITextLocalize? txtMsg;
}
