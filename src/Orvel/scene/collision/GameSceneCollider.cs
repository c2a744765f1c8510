namespace Orvel;

/// <summary>Sets how characters in the air bounce off this wall.</summary>
public sealed class GameSceneCollider : Component
{
    public enum eRebounceType
    {
        default_rebounce,
        rebounce,
        slip,
    }

    public eRebounceType eType;

    /// <summary>
    /// The fraction of its speed that a character keeps; only for <see cref="eRebounceType.rebounce"/>.
    /// </summary>
    public float fPlayerRebounceStr = 0.6f;
}
