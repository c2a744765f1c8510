namespace Orvel;

/// <summary>
/// Makes penetrating hits stronger. Without effect so far: the damage formula does not read their strength.
/// </summary>
public sealed class UstateLogic_DesVChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDesVAdd += mValue;
}
