/*
 * Carries an index and a closed flag on a scene node.
 */
namespace Orvel;

public partial class SceneWayPoint : Component
{
    public int nIndex;
    public bool bClosed;
}
