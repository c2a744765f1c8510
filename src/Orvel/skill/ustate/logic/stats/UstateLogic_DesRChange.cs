namespace Orvel;

/// <summary>Raises the chance of penetrating hits.</summary>
public sealed class UstateLogic_DesRChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDesRAdd += mValue;
}
