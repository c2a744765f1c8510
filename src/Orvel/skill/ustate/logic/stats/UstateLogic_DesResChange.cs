namespace Orvel;

/// <summary>Lowers the chance of penetrating hits on the character.</summary>
public sealed class UstateLogic_DesResChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDesResAdd += mValue;
}
