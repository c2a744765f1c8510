namespace Orvel;

/// <summary>
/// One variant of a skill: who may have it, which act it plays, what it costs, and its waiting times.
/// </summary>
public sealed class SkillDetailConf
{
    public int idx;
    public int rolecls;

    /// <summary>The slot, one of ePlayerSkillChain.</summary>
    public int skilltype;
    public string name = "";

    /// <summary>The attribute of which the variant requires a level; 0 for none.</summary>
    public int attrtype;

    /// <summary>The level of <see cref="attrtype"/> that the variant requires.</summary>
    public int attrlvlreq;

    /// <summary>The battle item that the variant requires, if it requires no attribute; 0 for none.</summary>
    public int battleitemidx;

    /// <summary>How many stacks of <see cref="battleitemidx"/> the variant requires.</summary>
    public int battleitemlnum;
    public int unlockvar;
    public string desc = "";
    public string desc_short = "";
    public string icon = "";

    /// <summary>The act that the skill plays; 0 for none.</summary>
    public int act_id;

    /// <summary>The damage of the skill's hits is multiplied by <c>dam_pve / dam_ref</c>.</summary>
    public float dam_pve;
    public float dam_pvp;
    public float dam_ref;
    public SkillDetailSPDef requiresp = new() { index = -1 };
    public SkillDetailSPDef costsp = new() { index = -1 };
    public SkillDetailSPDef hitaddsp = new() { index = -1 };
    public float hitaddfuryp;
    public int costmp;

    /// <summary>Seconds before the end of <see cref="fixdur"/> in which a press already counts.</summary>
    public float preinputtime;

    /// <summary>Seconds from the start of this stage until the next one may begin.</summary>
    public float fixdur;

    /// <summary>Seconds after which the chain stops waiting for the next stage.</summary>
    public float stage_timeout;

    /// <summary>Seconds of cool-down when the chain ends with this stage.</summary>
    public float cd_timeout;

    /// <summary>Seconds for which the button can be held; 0 for a skill that is not held.</summary>
    public float lasting_duration;

    /// <summary>The slots that the start of the skill mutes, and for how many seconds, as in "all=1.2,7=0".</summary>
    public string mutelist = "";
    public int pet_act;
    public int summon_cls;
    public Vector3 vSummonOffset;

    /// <summary>A member of the character's script that is called before the act, and may replace it.</summary>
    public string preact_script = "";
    public int allow_passive_mode;

    /// <summary>
    /// The ustates that the act's "SkillUstate" elements can add: id, seconds, strength and chance, with ";" between
    /// ustates.
    /// </summary>
    public string sActUstate = "";

    /// <summary>
    /// The ustates that the "SkillUstate" elements of the skill's hits can add, written like <see cref="sActUstate"/>.
    /// </summary>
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
        idx = Int(0);
        rolecls = Int(1);
        skilltype = Int(2);
        name = line.GetContent(3);
        attrtype = line.GetContentSum(4, typeof(Entity.AttrType));
        attrlvlreq = Int(5);
        battleitemidx = Int(6);
        battleitemlnum = Int(7);
        desc = line.GetContent(8);
        desc_short = line.GetContent(9);
        icon = line.GetContent(10);
        act_id = Int(11);
        dam_pve = Float(12);
        dam_pvp = Float(13);
        dam_ref = Float(14);
        requiresp = SkillDetailSPDef.Parse(line.GetContent(15));
        costsp = SkillDetailSPDef.Parse(line.GetContent(16));
        hitaddsp = SkillDetailSPDef.Parse(line.GetContent(17));
        hitaddfuryp = Float(18);
        costmp = Int(19);
        preinputtime = Float(20);
        fixdur = Float(21);
        stage_timeout = Float(22);
        cd_timeout = Float(23);
        lasting_duration = Float(24);
        mutelist = line.GetContent(25);
        preact_script = line.GetContent(26);
        allow_passive_mode = Int(27);
        sActUstate = line.GetContentNumbers(28);
        sHitUstate = line.GetContentNumbers(29);
        nShowDrag = Int(30);
        sExtParam = line.GetContent(31);
    }
}
