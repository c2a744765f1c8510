/*
 * Pairs an old effect and shoot with their new ones.
 */
namespace Orvel;

public partial class RoleReplaceConf : Singleton<RoleReplaceConf>
{
    public int idx;
    public string sOldEff = "";
    public string sNewEff = "";
    public int nOldShoot;
    public int nNewShoot;
}
