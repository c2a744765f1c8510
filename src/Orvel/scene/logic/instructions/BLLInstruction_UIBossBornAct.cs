namespace Orvel;

/// <summary>Shows how a boss comes in, and holds the battle meanwhile.</summary>
public sealed class BLLInstruction_UIBossBornAct : BLLInstruction_Implement
{
    int nSerial;
    int nAct;
    string sCamEff = "";
    float fTimeRemain;

    public override void DoStart()
    {
        nSerial = Int(0);
        sCamEff = Text(1);
        nAct = Int(2);
        fTimeRemain = Float(3) * SecondsPerMillisecond;
        if (Battle is not { } battle || battle.GetNPCBySerial(nSerial) is not { } boss)
        {
            fTimeRemain = 0;
            return;
        }
        if (nAct != 0)
            boss.SetAction(nAct, ActOverride.WhenUnhurt);
        if (sCamEff != "")
            battle.SpawnPubEffect(sCamEff, boss.GetPos(), 0);
        battle.HoldLogicFor(this);
    }

    public override bool DoUpdate(float fDeltaTime)
    {
        fTimeRemain -= fDeltaTime;
        return fTimeRemain <= 0;
    }

    /// <summary>Ends effect and hold here, too, as <see cref="DoEnd"/> may not follow.</summary>
    public override void OnAbandoned()
    {
        if (Battle is { } battle)
            EndShow(battle);
    }

    public override void DoEnd()
    {
        if (Battle is not { } battle)
            return;

        if (nAct != 0)
            battle.GetNPCBySerial(nSerial)?.SetAction(ActIds.Stand, ActOverride.WhenUnhurt);
        EndShow(battle);
    }

    void EndShow(Battle battle)
    {
        if (sCamEff != "")
            battle.RemovePubEffect(sCamEff);
        sCamEff = ""; // another instruction may start an effect of that name
        battle.EndHolds(this);
    }
}
