namespace Orvel;

/// <summary>Harder penetrating hits; nothing reads it yet.</summary>
public sealed class UstateLogic_DesVChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fDesVAdd += mValue;
}
