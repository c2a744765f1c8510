/*
 * Keeps the references and state of a target's HP display. The player on display is held apart
 * from the player last hit, whose HP before that hit has a field of its own. By default,
 * bShowOnlyBoss is on and bForceSingleHPBar is off.
 */
namespace Orvel;

public partial class UITargetPlayerHP : Component
{
    public UINPCButton? btnNPC;
    public Node? plAll;
    public Image? imBarBG;
    public UIHPDecRectList? imHP;
    public UIHPDecRectList? ltxtHP;
    public UIHPDecRectList? decHP;
    public UITextLocalize? ltxtBarCount;
    public UITextLocalize? ltxtLevel;
    public Image? imCross;
    public Image? imFury;
    public UIPlayerUstate? mUstate;
    public UITextLocalize? ltxtBufDesc;
    public float fHPOriWidth = 100f;
    public bool bShowOnlyBoss = true;
    public bool bForceSingleHPBar;
    public float mHpPerBar_Multi;
    public PlayerObj? mPlayer;
    public float m_LastHP;
    public PlayerObj? m_PlayerLastHit;
    public float m_PlayerHPBeforeLastHit;
    public float m_DeadTime;
}
