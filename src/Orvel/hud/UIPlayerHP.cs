/*
 * Keeps the references of a player's HP display, together with the player itself and a bar width
 * that starts at 100.
 */
namespace Orvel;

public partial class UIPlayerHP : Component
{
    public Image? imHP;
    public Image? imMP;
    public UIHPDecRectList? m_HPDec;
    public Image? ltxtName;
    public Image? imFace;
    public Node? ltxtHP;
    public Node? ltxtMP;
    public Node? ltxtLevel;
    public Node? goSync;
    public Node? ltxtSync;
    public Node? goDlg;
    public PlayerObj? ltxtDlg;
    public PlayerObj? mPlayer;
    public float fHPOriWidth = 100f;
}
