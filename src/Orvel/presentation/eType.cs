/*
 * Names three types; a field left unset is area_point.
 */
namespace Orvel;

public enum eType
{
    area_point = 0,
    area_dir = 1,
    global = 2,
}
