/*
 * Shows a player's state on a board with bars for health, Us and shield, and a dialogue box. Other
 * code drives it through SetPosition, RefreshBattleInfo, NotifyPlayerDie and ShowDlg, while the
 * fields keep the widgets, the container, the camera and the player.
 */
namespace Orvel;

public partial class PlayerInfoBoard : Component
{
    public Node? goLogic;
    public Image? imHPBG;
    public Image? imHPBar;
    public Image? imUsBarBG;
    public Image? imUsBar;
    public Animator? antUsBarEnd;
    public Image? imUsRoundBG;
    public Image? imUsRound;
    public Animator? antUsRoundEnd;
    public Node? goShield;
    public Image? imShield;
    public Node? goDlg;
    public string ltxtDlg = "";
    /// <summary>
    /// A text, as is imDlgBG2, although the other im fields are Image references.
    /// </summary>
    public string imDlgBG = "";
    public string ltxtDlg2 = "";
    public string imDlgBG2 = "";
    public UIChildrenSwitcher? csComboProtect;
    public PlayerInfoBoardContainer? mOwner;
    public UIChildrenSwitcher? csHPBarType;
    public int nHPMode;
    public bool bShowName;
    public Camera? mCam;
    public PlayerObj? mPlayer;
    public float fHPBarRemainTime;
    public float fLastHP;
    public float fLastShield;
    public float fDlgCountDown;
    public bool bFrameUsBarFull;

    public void SetPosition(Vector3 pos) { }
    public void RefreshBattleInfo() { }
    public void NotifyPlayerDie() { }
    public void ShowDlg(string text, float tm, int tp) { }
}
