/*
 * Gives each choice an explicit number, so reordering the names changes no value.
 */
namespace Orvel;

public enum eShootDirType
{
    start_face = 0,
    speed = 1,
    speed_face = 2,
}
