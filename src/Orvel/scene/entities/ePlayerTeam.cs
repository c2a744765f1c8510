namespace Orvel;

/// <summary>The sides of a fight.</summary>
public enum ePlayerTeam
{
    none,
    player,
    enemy,
}
