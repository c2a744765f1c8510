namespace Orvel;

/// <summary>The sides of a battle.</summary>
public enum ePlayerTeam
{
    none,
    player,
    enemy,
}
