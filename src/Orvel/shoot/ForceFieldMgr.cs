namespace Orvel;

public partial class ForceFieldMgr
{
    public Battle? mOwner;
    public List<ForceField> lstComp = [];
}
