namespace Orvel;

public partial class UstateLogic_HurtFreezeDec : UstateLogic
{
}
