namespace Orvel;

/// <summary>The base of everything that moves in a fight.</summary>
public partial class GameSceneEntity : Component
{
    public int nTeam { get; set; }
    public virtual int GetTeam() => nTeam;
}
