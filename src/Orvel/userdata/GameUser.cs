namespace Orvel;

/// <summary>A player's account as the client knows it.</summary>
public partial class GameUser : DataTreeNexus
{
    public Entity.User? src;
    public long GetID() => src?.Id ?? 0;
}
