using Vorn.Lua;

namespace Orvel;

/// <summary>An NPC in the scene that looks like a hero.</summary>
[Script]
public sealed class NPCPObj : NPCObjBase
{
    public override void NotifyBornOK()
    {
        mTriggerMgr?.NotifyEvent(TriggerEventStart, 1);
        base.NotifyBornOK();
    }
}
