/*
 * Brings together two boxes and a collider manager for a collision test.
 */
namespace Orvel;

public partial class TestCollision : Component
{
    public TestCollisionBox? box1;
    public TestCollisionBox? box2;
    public CColliderManager? colmgr;
}
