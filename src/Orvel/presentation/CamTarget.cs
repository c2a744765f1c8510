/*
 * Marks a camera target with a priority and a flag for the move bounds.
 */
namespace Orvel;

public partial class CamTarget : Component
{
    public int nPriority;
    public bool bRestrictToMoveBounds;
}
