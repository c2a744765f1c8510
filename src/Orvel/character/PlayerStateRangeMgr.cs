using Vorn.Lua;

namespace Orvel;

/// <summary>The reach of acts, from a table or from the acts themselves.</summary>
[Script]
public sealed partial class PlayerStateRangeMgr : Singleton<PlayerStateRangeMgr>
{
    public const string CONF_FILE = "SkillRange";

    public readonly List<PlayerStateRange> lstRange = [];

    public PlayerStateRange GetRangeForPlayer(int cls, int nState) => new(cls, nState);
}
