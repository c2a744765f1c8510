namespace Orvel;

/// <summary>A character in the scene.</summary>
public partial class PlayerObj : GameSceneEntity
{
    /// <summary>The logical character behind this one.</summary>
    public Player mOwner = null!;
    public virtual long GetID() => mOwner.lID;
}
