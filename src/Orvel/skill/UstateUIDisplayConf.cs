namespace Orvel;

public partial struct UstateUIDisplayConf
{
}
