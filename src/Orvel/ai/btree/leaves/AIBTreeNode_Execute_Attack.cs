/*
 * Starts an act in DoStart if the checks allow it, then watches the character's state in DoUpdate
 * until the attack is over.
 */
namespace Orvel;

/// <summary>Plays an act against the target, and succeeds when the character no longer attacks.</summary>
public sealed class AIBTreeNode_Execute_Attack : AIBTreeNode_Execute
{
    const float ActSpeedTime = 5;
    const float LeastSpeedChange = 0.01f;

    public override eAIBTreeNodeType NodeType => eAIBTreeNodeType.execute_attack;

    public override string GetDefaultParams() => "act=201;force=0;interrupt_prob=0.3;zerovelocity=0;actspeed=1";

    public override void DoStart()
    {
        // Stands as the result for each early return below.
        eState = Failed;
        if (Player is not { } player || TargetOf(player) == null)
            return;
        // A positive draw means no attack this time, so the node fails and a select above can try
        // its next child.
        if (AIUtil.Probability(Number("interrupt_prob")))
            return;

        int act = Integer("act");
        if (act == 0 || !player.CheckCanAct(Integer("force")))
            return;

        eState = Running;
        player.SetFaceDirToAITarget();
        player.mStateMgr?.SetStateByParam(act);
        if (Integer("zerovelocity") != 0 && player.mCharCtrl.IsAlive())
            player.mCharCtrl.ClearCurVelocity();
        // The ustate takes the difference from normal speed: 1.5 gives 0.5, and the default 1
        // gives 0, which adds nothing.
        float faster = Number("actspeed") - 1;
        if (MathF.Abs(faster) >= LeastSpeedChange)
            player.mUstateMgr?.AddUstate(UstateIds.ActSpeed, ActSpeedTime, faster, 1, null, null);
    }

    public override void DoUpdate(float dt)
    {
        base.DoUpdate(dt);
        if (eState != Running || Player is not { } player)
            return;

        // If the act did not bring the character into an attack state, the first update already
        // ends the node with success.
        if (PlayerDef.IsAttackState(player.GetState()))
            player.UpdateActFreeMove();
        else
            eState = Succeeded;
    }
}
