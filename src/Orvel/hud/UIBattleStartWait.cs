namespace Orvel;

public partial class UIBattleStartWait : Component
{
    public int nTriggerSceneEvent;
}
