namespace Orvel;

/// <summary>Adds a fraction of the character's base HP to the maximum.</summary>
public sealed class UstateLogic_HPMaxRatioChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fMaxHP += mValue * (Player.mAttr?.mAttrOri.hp ?? 0);
}
