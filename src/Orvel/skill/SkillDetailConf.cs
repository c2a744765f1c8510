namespace Orvel;

/// <summary>One variant of a skill: who may have it, what it plays, what it costs and how it follows others.</summary>
public sealed class SkillDetailConf
{
    public int idx;
    public int rolecls;

    /// <summary>The slot, one of ePlayerSkillChain.</summary>
    public int skilltype;
    public string name = "";

    /// <summary>What the variant asks for: a level of an attribute, or stacks of a battle item.</summary>
    public int attrtype;
    public int attrlvlreq;
    public int battleitemidx;
    public int battleitemlnum;
    public int unlockvar;
    public string desc = "";
    public string desc_short = "";
    public string icon = "";
    public int act_id;
    public float dam_pve;
    public float dam_pvp;
    public float dam_ref;
    public SkillDetailSPDef requiresp = new() { index = -1 };
    public SkillDetailSPDef costsp = new() { index = -1 };
    public SkillDetailSPDef hitaddsp = new() { index = -1 };
    public float hitaddfuryp;
    public int costmp;

    /// <summary>In seconds: a press counts already that long before the next stage may begin, which is after fixdur.</summary>
    public float preinputtime;
    public float fixdur;

    /// <summary>In seconds: how long the next stage is waited for, the cool-down, and how long the button can be held.</summary>
    public float stage_timeout;
    public float cd_timeout;
    public float lasting_duration;
    public string mutelist = "";
    public int pet_act;
    public int summon_cls;
    public Vector3 vSummonOffset;
    public string preact_script = "";
    public int allow_passive_mode;
    public string sActUstate = "";
    public string sHitUstate = "";
    public string sActUstateDesc1 = "";
    public string sActUstateNum1 = "";
    public string sActUstateDesc2 = "";
    public string sActUstateNum2 = "";
    public int nShowDrag;
    public int nUIIndex;
    public string sExtParam = "";

    public SkillDetailConf() { }

    internal SkillDetailConf(LocalTable.Line line)
    {
        int Int(int cell) => line.GetContentInt(cell, 0);
        float Float(int cell) => line.GetContentFloat(cell, 0);
        (idx, rolecls, skilltype, name) = (Int(0), Int(1), Int(2), line.GetContent(3));
        attrtype = GameUtils.ParseEnumPlusFormatedString(line.GetContent(4), typeof(Entity.AttrType));
        (attrlvlreq, battleitemidx, battleitemlnum) = (Int(5), Int(6), Int(7));
        (desc, desc_short, icon, act_id) = (line.GetContent(8), line.GetContent(9), line.GetContent(10), Int(11));
        (dam_pve, dam_pvp, dam_ref) = (Float(12), Float(13), Float(14));
        requiresp = SkillDetailSPDef.Parse(line.GetContent(15));
        costsp = SkillDetailSPDef.Parse(line.GetContent(16));
        hitaddsp = SkillDetailSPDef.Parse(line.GetContent(17));
        (hitaddfuryp, costmp) = (Float(18), Int(19));
        (preinputtime, fixdur, stage_timeout, cd_timeout, lasting_duration) = (
            Float(20),
            Float(21),
            Float(22),
            Float(23),
            Float(24)
        );
        (mutelist, preact_script, allow_passive_mode) = (line.GetContent(25), line.GetContent(26), Int(27));
        (sActUstate, sHitUstate, nShowDrag, sExtParam) = (
            line.GetContent(28),
            line.GetContent(29),
            Int(30),
            line.GetContent(31)
        );
    }
}
