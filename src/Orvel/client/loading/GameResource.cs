/*
 * Looks up the manager anew at each access and stores nothing, so scripts reach the same instances
 * as the program.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>Gives scripts the managers of resources by name.</summary>
[Script("ScriptInterface.GameResource")]
public static class GameResource
{
    public static AudioResourceMgr AudioResourceMgr => AudioResourceMgr.Instance;
    public static ConfigMgr ConfigMgr => ConfigMgr.Instance;
    public static EffectResourceMgr EffectResourceMgr => EffectResourceMgr.Instance;
    public static SceneResMgr SceneResMgr => SceneResMgr.Instance;
    /// <summary>
    /// May be null, unlike the singletons here, so scripts must check it.
    /// </summary>
    public static PlayerResMgr? PlayerResMgr => PlayerResMgr.Cur;
    public static TextureMgr TextureMgr => TextureMgr.Instance;
}
