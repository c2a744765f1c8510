/*
 * Holds two optional UIPlayerHP views and three floats starting at 0.
 */
namespace Orvel;

public partial class UIBattleAllies : Component
{
    public UIPlayerHP? mAllyHP1;
    public UIPlayerHP? mAllyHP2;
    public float fLastUpdateEllaps;
    public float fShowDlg1Ellaps;
    public float fShowDlg2Ellaps;
}
