/*
 * Holds the cluster that a state runs when a step reaches the trigger's frame.
 */
namespace Orvel;

public partial class ShootTimeTriggerActionConf
{
    public ShootActionClust? ActionClust;
}
