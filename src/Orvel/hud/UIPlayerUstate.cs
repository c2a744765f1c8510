/*
 * Keeps a ustate list and its update timer, which starts at 999, far past the interval of 0.2.
 */
namespace Orvel;

public partial class UIPlayerUstate : Component
{
    public UIList? lstUstate;
    public PlayerObj? mPlayer;
    public UILuaNode? nodeUsInfo;
    public float fUpdateInterval = 0.2f;
    public float fTimeSinceLastUpdate = 999f;
}
