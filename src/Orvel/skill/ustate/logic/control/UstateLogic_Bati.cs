namespace Orvel;

/// <summary>Harder to stop.</summary>
public sealed class UstateLogic_Bati : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fBatiAdd += mValue;
}
