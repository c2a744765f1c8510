using Vorn.Lua;

namespace Orvel;

/// <summary>All usable items, and what drops them.</summary>
[Script]
public sealed partial class BattleUsableItemConfigMgr : Singleton<BattleUsableItemConfigMgr>
{
    public BattleUsableItemConfig? FindByIdx(int idx) => null;
}
