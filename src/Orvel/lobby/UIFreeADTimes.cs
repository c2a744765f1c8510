/*
 * Holds the text, format and item index for free times.
 */
namespace Orvel;

public partial class UIFreeADTimes : Component
{
    public int nFreeADItemIdx = 200049;
    public UITextLocalize? txtFreeTimes;
    public string sFormat = "";
}
