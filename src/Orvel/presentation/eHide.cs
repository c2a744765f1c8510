/*
 * Names three choices; a field left unset is HP_NONE.
 */
namespace Orvel;

public enum eHide
{
    HP_NONE = 0,
    HP_BODY = 1,
    HP_WEAPON = 2,
}
