/*
 * Groups a skill with a danger value and a node. StateInfluenceQuery does not use this struct but
 * its own nested one of the same name.
 */
namespace Orvel;

public partial struct ResultForSkill
{
    public SkillItem? skit;
    public float fDanger;
    public Node? Result;
}
