namespace Orvel;

public partial struct UstateLogicConf
{
}
