/*
 * Keeps the references and the last known values of the HP display for the player's own hero,
 * including its dialogue, danger and battle experience parts.
 */
namespace Orvel;

public partial class UISelfPlayerHP : Component
{
    public PlayerObj? mPlayer;
    public UIHPDecRectList? imHP;
    public UIHPDecRectList? m_HPDec;
    public UIRoleBtn? btnRole;
    public UIUserBtn? btnUser;
    public UITextLocalize? ltxtHP;
    public Image? imSP;
    public Node? goSPMax;
    public Node? goDlg;
    public UITextLocalize? ltxtDlg;
    public UIPlayerUstate? mUstate;
    public Node? goDanger;
    public Node? goBattleExp;
    public Image? imBattleExp;
    public UITextLocalize? ltxtBattleExpLvl;
    public bool bShowBattleExpBar;
    public float fDangerHPThreashold = 0.3f;
    public float fLastHP;
    public float fHPOriWidth = 100f;
    /// <summary>
    /// Starts at -1, as does the experience below, so a first value of 0 already differs from it.
    /// </summary>
    public int _oldBattleLvl = -1;
    public int _oldBattleExp = -1;
    public float fDlgEllapse;
}
