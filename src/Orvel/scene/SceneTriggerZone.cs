/*
 * Stores a trigger's detection interval, elapsed time, event with parameter and switch for
 * disabling on trigger.
 */
namespace Orvel;

public partial class SceneTriggerZone : SceneZone
{
    public float fDetectInterval;
    public bool bDisableOnTrigger;
    public int nSceneEvent;
    public int nSceneEventParam;
    public bool bIsTriggering;
    public float _TimeSinceLastUpdate;
}
