/*
 * Carries a single depth number, which is 0 until it is set.
 */
namespace Orvel;

public partial class UIFormStack
{
    public int nDepthStart;
}
