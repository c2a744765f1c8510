/*
 * Gives a component a size along each axis; all three extents are 0 until set.
 */
namespace Orvel;

public partial class PlayerAdditionalHitBox : Component
{
    public float fExtentX;
    public float fExtentY;
    public float fExtentZ;
}
