namespace Orvel;

public enum eGameSceneEntityType
{
    none = 0,
    player = 1,
    shoot = 2,
    weapon = 3,
}
