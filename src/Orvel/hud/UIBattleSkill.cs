/*
 * Declares the button references and settings of the skill panel, with answers that do not depend
 * on any input: no key counts as pressed and every drag is zero.
 */
namespace Orvel;

public partial class UIBattleSkill : Component
{
    public CanvasGroup? cgComboContainer;
    public UIBattleSkillBtn? btnAttack;
    public UIList? uilstSkCombo;
    public UIBattleSkillBtn? btnUltra;
    public UIBattleSkillBtn? btnDodgeSkill;
    public UIBattleSkillBtn? btnPickUsableItem;
    public UIList? uilstUsableItem;
    public UiRect? trPosCombo;
    public UIBattleSkillBtn[] arSkBtns = [];
    public UILuaNode? mLuaNode;
    public Vector3 vOriUsableParentLocalPos;
    public EaseOutFloat? svCurAlpha;
    public float fLastCheckEllaps;
    public PlayerObj? mPlayer;

    public bool IsKeyPressed(int nSkillChain) => false;
    public Vector2 GetDrag(int nSkillChain) => default;

    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison rejects both ends;
    /// while the array is empty, every index gives null.
    /// </summary>
    public UIBattleSkillBtn? GetSkillBtnByIndex(int nIdx) => (uint)nIdx < (uint)arSkBtns.Length ? arSkBtns[nIdx] : null;

    public void TotalRefreshUsableItemSkills() { }
}
