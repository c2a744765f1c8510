namespace Orvel;

/// <summary>The sign that the battle begins.</summary>
public sealed class BLLInstruction_ShowStartEffect : BLLInstruction_Implement
{
    public override void DoStart()
    {
        GameAudioMgr.Instance.TriggerSimple("slide");
        Battle?.mUIBattle?.ShowStartEffect();
    }
}
