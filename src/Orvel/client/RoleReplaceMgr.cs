/*
 * Holds one replacement value each for effects, shoots and hitpros.
 */
namespace Orvel;

public partial class RoleReplaceMgr
{
    public string mapEffReplace = "";
    public int mapShootReplace;
    public int mapHitproReplace;
}
