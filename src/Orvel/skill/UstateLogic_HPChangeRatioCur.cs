namespace Orvel;

public partial class UstateLogic_HPChangeRatioCur : UstateLogic
{
}
