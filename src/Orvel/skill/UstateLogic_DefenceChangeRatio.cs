namespace Orvel;

public partial class UstateLogic_DefenceChangeRatio : UstateLogic
{
}
