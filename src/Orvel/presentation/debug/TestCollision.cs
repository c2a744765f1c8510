/*
 * Builds a collider manager on the first step, registers the boxes found on the nodes cube1 and
 * cube2, and updates the manager at each step. Only cube2 is an active collider. A missing node or
 * box leaves its field null and is not registered.
 */
namespace Orvel;

/// <summary>For developers: checks whether two boxes of a test scene collide.</summary>
public sealed class TestCollision : Component
{
    [NotData]
    public TestCollisionBox? box1;

    [NotData]
    public TestCollisionBox? box2;

    [NotData]
    public CColliderManager? colmgr;

    protected override void OnFirstStep()
    {
        colmgr = new();
        box1 = Take("cube1", active: false);
        box2 = Take("cube2", active: true);
    }

    TestCollisionBox? Take(string name, bool active)
    {
        if (Scenes.Find(name)?.Get<TestCollisionBox>() is not { } box)
            return null;

        box.DoInit(
            new()
            {
                sTag = "",
                compOwner = box,
                bIsActiveCollider = active,
            }
        );
        box.SetEnabled(true);
        colmgr!.AddCollider(box);
        return box;
    }

    protected override void OnStep() => colmgr?.Update();
}
