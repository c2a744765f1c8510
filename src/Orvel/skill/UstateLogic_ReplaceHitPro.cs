namespace Orvel;

public partial class UstateLogic_ReplaceHitPro : UstateLogic
{
}
