/*
 * Describes one action: sType selects the case in ExecuteShootAction, and nID is that case's
 * argument.
 */
namespace Orvel;

public partial struct ShootActionConf
{
    public string? sType;
    public int nID;
    public string? sContent;
}
