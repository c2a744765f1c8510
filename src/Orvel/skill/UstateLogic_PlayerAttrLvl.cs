namespace Orvel;

public partial class UstateLogic_PlayerAttrLvl : UstateLogic
{
}
