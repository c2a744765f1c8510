namespace Orvel;

public partial class ShootTimeTriggerActionConf
{
}
