namespace Orvel;

/// <summary>A skill that a character can use from a slot, in the variant that fits the character.</summary>
public partial class SkillItem
{
    public int idx;

    /// <summary>The row of the variant that the character has; null when none fits.</summary>
    public SkillDetailConf? skdetail;

    /// <summary>The first row of the skill in the table.</summary>
    public SkillDetailConf? skdetail_base;
    public SkillAttrConf? skattr;

    /// <summary>By slot: the seconds for which a start of this skill mutes it.</summary>
    public float[] arMute = [];

    public string Desc => skdetail?.desc ?? "";
    public string icon => skdetail?.icon ?? "";
    public int SkillType => skdetail_base?.skilltype ?? 0;

    public virtual SkillItem Clone()
    {
        var copy = new SkillItem
        {
            idx = idx,
            skdetail = skdetail,
            skdetail_base = skdetail_base,
            skattr = skattr?.Clone(),
        };
        copy.RefreshMuteSkillChainList();
        return copy;
    }

    /// <summary>Chooses the variant again, for an owner whose levels or items have changed.</summary>
    public virtual void RefreshBattleAttr(PlayerObj plOwner)
    {
        skdetail_base ??= SkillConfMgr.Instance.GetFirstSkillDetail(idx);
        skdetail = FindSkillDetailByIdxAndRole(plOwner, idx);
        UpdateSkillAttrLvl(0);
        RefreshMuteSkillChainList();
    }

    public virtual void UpdateSkillAttrLvl(int lvl)
    {
        if (skdetail_base is { } row)
            skattr = SkillConfMgr.Instance.GetSkillAttr(row.rolecls, row.skilltype, lvl);
    }

    public virtual int GetAllowPassiveMode() => skdetail_base?.allow_passive_mode ?? 0;

    /// <summary>
    /// The strongest variant that fits the character; null if none does. Tables list the variant for everybody first
    /// and stronger ones after it.
    /// </summary>
    public static SkillDetailConf? FindSkillDetailByIdxAndRole(PlayerObj plOwner, int skidx)
    {
        var rows = SkillConfMgr.Instance.GetListByIdx(skidx);
        for (int i = rows.Count - 1; i >= 0; i--)
            if (_Qualifies(plOwner, rows[i]))
                return rows[i];
        return null;
    }

    static bool _Qualifies(PlayerObj owner, SkillDetailConf row)
    {
        if (row.attrtype != 0)
            return owner.GetAttrLvl(row.attrtype) >= row.attrlvlreq;

        return row.battleitemidx == 0
            || GameContext.mClient?.mChapterRun.mBattleItemMgr.GetItemStack(row.battleitemidx) >= row.battleitemlnum;
    }

    public static SkillItem CreateTempSkillItem(int idx, PlayerObj? plOwner)
    {
        var skill = new SkillItem { idx = idx, skdetail_base = SkillConfMgr.Instance.GetFirstSkillDetail(idx) };
        if (plOwner.IsAlive())
            skill.RefreshBattleAttr(plOwner);
        return skill;
    }

    public void RefreshMuteSkillChainList() => arMute = _ParseCDList(skdetail?.mutelist ?? "");

    /// <summary>
    /// Reads a text such as "3=1.5,all=0.2": seconds by slot, where later entries override earlier ones.
    /// </summary>
    static float[] _ParseCDList(string text)
    {
        float[] mute = new float[(int)ePlayerSkillChain.count];
        if (text == "")
            return mute;

        foreach (string entry in text.Split(','))
        {
            if (entry.Split('=') is not [var key, var value, ..])
                continue;

            float seconds = GameUtils.String2Float(value);
            if (key == "all")
                Array.Fill(mute, seconds);
            else if (GameUtils.String2IntList(key) is [var slot] && (uint)slot < (uint)mute.Length)
                mute[slot] = seconds;
        }
        return mute;
    }

    /// <summary>An entry of <see cref="SkillDetailConf.sActUstate"/>; null when there is none.</summary>
    public BattleUstateStartParamConf? GetActUstate(int index) => _UstateAt(skdetail?.sActUstate, index);

    /// <summary>An entry of <see cref="SkillDetailConf.sHitUstate"/>; null when there is none.</summary>
    public BattleUstateStartParamConf? GetHitUstate(int index) => _UstateAt(skdetail?.sHitUstate, index);

    static BattleUstateStartParamConf? _UstateAt(string? text, int index)
    {
        if (string.IsNullOrEmpty(text))
            return null;

        string[] entries = text.Split(';');
        return (uint)index < (uint)entries.Length ? BattleUstateStartParamConf.Parse(entries[index]) : null;
    }
}
