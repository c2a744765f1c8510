namespace Orvel;

public partial class SkillDetailConf
{
    public int idx;
    public int rolecls;
    public int skilltype;
    public string name = "";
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
    public SkillDetailSPDef? requiresp;
    public SkillDetailSPDef? costsp;
    public SkillDetailSPDef? hitaddsp;
    public float hitaddfuryp;
    public int costmp;
    public float preinputtime;
    public float fixdur;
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
}
