using Vorn.Lua;

namespace Orvel;

/// <summary>The quests of the player.</summary>
[Script]
public partial class QuestMgr;
