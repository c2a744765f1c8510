using Vorn.Lua;

namespace Orvel;

/// <summary>One variant of a skill: who may have it, what it plays, what it costs and how it follows others.</summary>
[Script]
public sealed class SkillDetailConf
{
    public int idx, rolecls;
    /// <summary>The slot, one of ePlayerSkillChain.</summary>
    public int skilltype;
    public string name = "";
    /// <summary>What the variant asks for: a level of an attribute, or stacks of a battle item.</summary>
    public int attrtype, attrlvlreq, battleitemidx, battleitemlnum;
    public int unlockvar;
    public string desc = "", desc_short = "", icon = "";
    public int act_id;
    public float dam_pve, dam_pvp, dam_ref;
    public SkillDetailSPDef requiresp = new() { index = -1 }, costsp = new() { index = -1 }, hitaddsp = new() { index = -1 };
    public float hitaddfuryp;
    public int costmp;
    /// <summary>In seconds: a press counts already that long before the next stage may begin, which is after fixdur.</summary>
    public float preinputtime, fixdur;
    /// <summary>In seconds: how long the next stage is waited for, the cool-down, and how long the button can be held.</summary>
    public float stage_timeout, cd_timeout, lasting_duration;
    public string mutelist = "";
    public int pet_act, summon_cls;
    public Vector3 vSummonOffset;
    public string preact_script = "";
    public int allow_passive_mode;
    public string sActUstate = "", sHitUstate = "";
    public string sActUstateDesc1 = "", sActUstateNum1 = "", sActUstateDesc2 = "", sActUstateNum2 = "";
    public int nShowDrag, nUIIndex;
    public string sExtParam = "";
}
