/*
 * Keeps the scene's event configuration, null until one is assigned.
 */
namespace Orvel;

public partial class SceneEventProc
{
    public SceneEventConfForScene? mSceneEventCache;
}
