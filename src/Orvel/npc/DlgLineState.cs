/*
 * Holds a time by value, so setting it on a copy leaves the original unchanged.
 */
namespace Orvel;

public partial struct DlgLineState
{
    public float fTimeEllaps;
}
