/*
 * Holds the settings that the kinds of motion share; subclasses add their own.
 */
namespace Orvel;

public partial class ShootMotionConf
{
    public string sType = "";
    public bool bTurnToMoveDir;
    public bool bKeepHeight;
    public bool bInBounds;
    public bool bWallBounce;
}
