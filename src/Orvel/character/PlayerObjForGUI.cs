using Vorn.Lua;

namespace Orvel;

/// <summary>A figure shown by a screen: it plays its acts and nothing else.</summary>
[Script]
public partial class PlayerObjForGUI : PlayerObj
{
    /// <summary>Only for the acts.</summary>
    public float fUpdateTimeScale = 1;

    public override bool IsInScene => false;
}
