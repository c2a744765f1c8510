using Vorn.Lua;

namespace Orvel;

/// <summary>A hero in the scene.</summary>
[Script]
public partial class PlayerMajorObj : PlayerObj
{
    public PlayerBattleHPSkillStatus mTeamHPSkillStatus = new();
    /// <summary>None for a hero that somebody called.</summary>
    public PlayerComboKillCalc? mComboKill;

    public void RefreshTriggers(bool bNotifyStart) { }
    public void _BuildSkillsFromUsabelItem() { }
    public void RefreshUsableItemSkillChain() { }
}
