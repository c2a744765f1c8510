/*
 * Looks up a birth effect by name; callers must handle a null result.
 */
namespace Orvel;

public partial class PlayerBornEffectConfMgr : Singleton<PlayerBornEffectConfMgr>
{
    public PlayerBornEffectConf? GetBornEffConf(string name) => null;
}
