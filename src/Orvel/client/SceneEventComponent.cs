/*
 * A component that carries a scene event's number, parameter and force flag.
 */
namespace Orvel;

public partial class SceneEventComponent : Component
{
    public bool bTriggerForce;
    public int nSceneEvent = 8000;
    public int nSceneEventParam;
}
