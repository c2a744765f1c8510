namespace Orvel;

/// <summary>More life at most, as a share of what the role has.</summary>
public sealed class UstateLogic_HPMaxRatioChange : UstateLogic
{
    public override void CalcWithUstateAttributes(PlayerUstateAttr UstateAttr) =>
        UstateAttr.fMaxHP += mValue * (Player.mAttr?.mAttrOri.hp ?? 0);
}
