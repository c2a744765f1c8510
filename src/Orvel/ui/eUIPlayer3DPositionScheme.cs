/*
 * Names two positioning schemes; general is 0, so an unset field holds it.
 */
namespace Orvel;

public enum eUIPlayer3DPositionScheme
{
    general = 0,
    dlg = 1,
}
