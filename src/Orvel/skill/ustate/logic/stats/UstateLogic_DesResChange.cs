namespace Orvel;

/// <summary>Fewer penetrating hits taken.</summary>
public sealed class UstateLogic_DesResChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDesResAdd += mValue;
}
