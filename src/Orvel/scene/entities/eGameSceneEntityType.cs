namespace Orvel;

/// <summary>The kinds of <see cref="GameSceneEntity"/>.</summary>
public enum eGameSceneEntityType
{
    none = 0,
    player = 1,
    shoot = 2,
    weapon = 3,
}
