namespace Orvel;

/// <summary>
/// Turns its node to the heading of the object that the node belongs to, such as a character or a projectile.
/// </summary>
public sealed class EfTurnToParentFace : Component
{
    GameSceneEntity? ent_cache;
    float last_face;

    protected override void OnRenewed()
    {
        ent_cache = null;
        last_face = 0;
    }

    protected override void OnLateStep()
    {
        if (!ent_cache.IsAlive())
            ent_cache = Node.Get<GameSceneEntity>() ?? Node.Above<GameSceneEntity>();
        if (ent_cache?.GetFace() is not { } face || face == last_face)
            return;

        last_face = face;
        Node.Euler = new(0, face, 0);
    }
}
