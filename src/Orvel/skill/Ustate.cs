using Vorn.Lua;

namespace Orvel;

/// <summary>One active unit state.</summary>
[Script]
public partial class Ustate
{
    public int nOverlap;

    public static long TagMaskByTagName(string tags) => 0;
    /// <summary>Whether what concerns the character is shown to this player. 1: only on the own character, 2: only on others, 3: only on the own team.</summary>
    public static bool CheckViewTargetTypeOK(int view_targ_type, PlayerObj pl) => true;
}
