namespace Orvel;

/// <summary>Makes running cool-downs of some slots longer or shorter, once.</summary>
public sealed class UstateLogic_SkillChainCDChange : UstateLogic
{
    public override void Start()
    {
        foreach (int slot in GameUtils.String2IntList(ParamS("chain")))
            if (Player.mBattleSkills?.GetChainByIndex(slot) is { fCoolDownRemain: > 0 } chain)
                chain.ChangeChainCoolDownBy(-mValue);
    }
}
