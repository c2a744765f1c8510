namespace Orvel;

public partial struct SkillDetailSPDef
{
    public int index;
    public float value;
}
