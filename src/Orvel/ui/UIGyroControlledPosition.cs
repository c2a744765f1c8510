/*
 * Holds a node, four curves for rotation and position, and a vector that starts at zero.
 */
namespace Orvel;

public partial class UIGyroControlledPosition : Component
{
    public Node? trNode;
    public Vector2 vAffectScale;
    public Curve? cvRotX;
    public Curve? cvRotY;
    public Curve? cvPosX;
    public Curve? cvPosY;
    public Vector2 vGyroRotAccumulate;
}
