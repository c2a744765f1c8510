namespace Orvel;

public partial class UstateLogic_AttackBoxExtendsAdd : UstateLogic
{
}
