namespace Orvel;

/// <summary>The teams of a battle, as <see cref="GameSceneEntity.GetTeam"/> numbers them.</summary>
public enum ePlayerTeam
{
    none,
    player,
    enemy,
}
