/*
 * Holds a maximum as a float, 9999 until other code assigns it.
 */
namespace Orvel;

public partial class RankSheet
{
    public float nMaxNum = 9999f;
}
