namespace Orvel;

/// <summary>How hard the skills of one slot hit at one level.</summary>
public sealed class SkillAttrConf
{
    public int cls;
    public int skilltype;
    public string name = "";
    public int lvl;
    public float damrate;
    public float damadd;
    public string sExtParam = "";

    public SkillAttrConf Clone() => (SkillAttrConf)MemberwiseClone();
}
