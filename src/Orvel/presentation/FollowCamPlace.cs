/*
 * Ties a camera place to a camera; either reference may be null.
 */
namespace Orvel;

public partial class FollowCamPlace : Component
{
    public CamPlace? cp;
    public bool bFollowInEditMode;
    public Camera? cam;
}
