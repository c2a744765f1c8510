/*
 * Keeps two role buttons, each next to a duration that starts at 1.
 */
namespace Orvel;

public partial class UIBattleSkillEffect : Component
{
    public float fDurUltra = 1f;
    public UIRoleBtn? btnUltra;
    public float fDurSummon = 1f;
    public UIRoleBtn? btnSummon;
}
