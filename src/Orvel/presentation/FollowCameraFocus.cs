/*
 * Stores separate Z margins for the minimum and maximum side, each 1 by default.
 */
namespace Orvel;

public partial class FollowCameraFocus : Component
{
    public float fMoveBoundsMarginMinZ = 1f;
    public float fMoveBoundsMarginMaxZ = 1f;
}
