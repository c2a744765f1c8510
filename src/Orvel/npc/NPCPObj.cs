namespace Orvel;

/// <summary>An NPC in the scene that looks like a hero.</summary>
public sealed class NPCPObj : NPCObjBase
{
    public override void NotifyBornOK()
    {
        mTriggerMgr?.NotifyEvent((int)ClientDef.ItemBattleTriggerType.TRIGGER_START, 1);
        base.NotifyBornOK();
    }
}
