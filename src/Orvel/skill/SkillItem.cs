using Vorn.Lua;

namespace Orvel;

/// <summary>One thing that a character can do from a skill slot.</summary>
[Script]
public partial class SkillItem
{
    public int idx;
    /// <summary>The row for this character, and the first row of the index.</summary>
    public SkillDetailConf? skdetail, skdetail_base;
    public SkillAttrConf? skattr;
    /// <summary>Seconds by slot for which a start keeps the other slots from starting.</summary>
    public float[] arMute = [];

    public int SkillType => skdetail_base?.skilltype ?? 0;

    public virtual SkillItem Clone() => new();
    public virtual void RefreshBattleAttr(PlayerObj plOwner) { }
    public virtual void UpdateSkillAttrLvl(int lvl) { }
    public virtual int GetAllowPassiveMode() => skdetail_base?.allow_passive_mode ?? 0;
    public void RefreshMuteSkillChainList() { }
    public static SkillDetailConf? FindSkillDetailByIdxAndRole(PlayerObj plOwner, int skidx) => null;
    public BattleUstateStartParamConf? GetActUstate(int index) => null;
    public BattleUstateStartParamConf? GetHitUstate(int index) => null;
}
