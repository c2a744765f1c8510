using Vorn.Lua;

namespace Orvel;

/// <summary>The mode between fights.</summary>
[Script]
public partial class Lobby : GameMode
{
    public static int nEnterLobbyTimes;

    static Lobby() => StaticState.Register(() => nEnterLobbyTimes = 0);
}
