namespace Orvel;

public partial class SkillAttrConf
{
    public int cls;
    public int skilltype = 1;
    public string name = "";
    public int lvl = 3;
    public float damrate = 4f;
    public float damadd = 5f;
    public string sExtParam = "";
}
