namespace Orvel;

/// <summary>Marks scenery that a flying character does not bounce off in the usual way.</summary>
public sealed class GameSceneCollider : Component
{
    public enum eRebounceType
    {
        default_rebounce,
        rebounce,
        slip,
    }

    public eRebounceType eType;

    /// <summary>The part of the speed that a character keeps; only for rebounce.</summary>
    public float fPlayerRebounceStr = 0.6f;
}
