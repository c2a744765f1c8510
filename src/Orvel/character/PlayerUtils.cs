using Vorn.Lua;

namespace Orvel;

/// <summary>Makes characters and roles that no server knows.</summary>
[Script]
public static partial class PlayerUtils
{
    public static PlayerObj? CreatePlayerForGUIByGameRole(GameRole grole, Node? trParent) => null;
    public static PlayerObj? CreatePlayerForGUIByClass(int cls, Node? trParent) => null;
}
