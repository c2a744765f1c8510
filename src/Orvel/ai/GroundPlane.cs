namespace Orvel;

/// <summary>AIs and pets steer on the ground: a <see cref="Vector2"/> of theirs holds the world's x and z.</summary>
static class GroundPlane
{
    public static Vector2 GroundPos(this GameSceneEntity entity) => Flatten(entity.GetPos());

    /// <summary>From the entity to the point, without the height.</summary>
    public static Vector2 GroundWayTo(this GameSceneEntity entity, Vector3 point) => Flatten(point - entity.GetPos());

    static Vector2 Flatten(Vector3 v) => new(v.X, v.Z);
}
