using Vorn.Lua;

namespace Orvel;

/// <summary>Gathers what was gained during a frame and tells of it once.</summary>
[Script]
public partial class ItemListGainNotifier : Singleton<ItemListGainNotifier>;
