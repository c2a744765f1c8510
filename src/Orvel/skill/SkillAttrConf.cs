namespace Orvel;

/// <summary>How hard the skills of one slot hit at one level.</summary>
public sealed class SkillAttrConf
{
    public int cls, skilltype;
    public string name = "";
    public int lvl;
    public float damrate, damadd;
    public string sExtParam = "";

    public SkillAttrConf Clone() => (SkillAttrConf)MemberwiseClone();
}
