/*
 * Lists the shapes an area can have; box is 0, hence the default.
 */
namespace Orvel;

public enum eForceFieldShape
{
    box,
    cylinder,
}
