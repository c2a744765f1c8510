/*
 * Bundles roles and items with three integers; the arrays start empty, not null.
 */
namespace Orvel;

public partial class ModeHeroSkillAssignQueryResult
{
    public int nSceneCate;
    public int nOrder;
    public int nStamp;
    public GameRole[] arRoleMain = [];
    public GameRole[] arRoleSummon = [];
    public Item[] arTechBall = [];
}
