namespace Orvel;

public partial class UstateLogic_FuryAddPerSec : UstateLogic
{
}
