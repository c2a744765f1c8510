/*
 * Keeps an optional UIBattle, a flag, a name and two floats.
 */
namespace Orvel;

public partial class UIBattlePVEAISwitcher
{
    public UIBattle? mOwner;
    public bool bOpenOnUI;
    public string sAIName = "";
    public float fNoInputSwitchAITime = 0.2f;
    public float fLastInputTimeEllaps;
}
