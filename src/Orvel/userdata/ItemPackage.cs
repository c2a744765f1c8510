using Vorn.Lua;

namespace Orvel;

/// <summary>The bag of a user.</summary>
[Script]
public partial class ItemPackage : ItemContainer;
