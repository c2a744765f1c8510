namespace Orvel;

/// <summary>Makes the character heavier, so that others push it aside less.</summary>
public sealed class UstateLogic_CollideMassAdd : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) => UstateAttr.fCollideMassAdd += mValue;
}
