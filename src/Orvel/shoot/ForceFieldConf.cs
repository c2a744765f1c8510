/*
 * Groups a force field's settings; target, area and force stay null until set.
 */
namespace Orvel;

public partial struct ForceFieldConf
{
    public UstateAuroraTarget? eTarget;
    public bool bPushInvincipal;
    public ForceFieldArea? Area;
    public ForceFieldForceConf? ForceConf;
}
