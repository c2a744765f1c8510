namespace Orvel;

/// <summary>Harder to push aside.</summary>
public sealed class UstateLogic_CollideMassAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fCollideMassAdd += mValue;
}
