/*
 * Holds the names it listens for, a script call and an extent.
 */
namespace Orvel;

public partial class EffectEventBroadcastReciever : LuaNode
{
    public string sScriptCall = "";
    public List<string> lstListen = [];
    public Vector3 vExtend;
}
