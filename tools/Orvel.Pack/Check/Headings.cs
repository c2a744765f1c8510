namespace Orvel.Packing;

/// <summary>
/// The columns of the client's tables, up to the last one that is checked. The game reads them by position, and a table
/// may end before any of them. One that goes on, and still lacks a column, has misspelt it.
/// </summary>
static class Headings
{
    static readonly Dictionary<string, string> columns = new()
    {
        ["ids"] = "kind id key",
        ["ActBase"] = "cls name radius behit walk run",
        ["BattleItemBase"] = "idx open name mutex icon cateicon desc textfly quality maxstack unlock skill ustates",
        ["BattleUsableItemBase"] =
            "idx group name mutex icon model desc quality usetype act autoDo maxstorage allow_passive_mode ustate",
        ["Dialog"] = "id stand",
        ["EncounterBase"] = "idx note title text portrait",
        ["GuideTextAndAudio"] = "conf_id pos npc_icon",
        ["ItemTriggerBattle"] =
            "idx name attrtype lvl value1 value2 value3 value4 actcond ttype tcond optype opfunc opfps "
            + "opustatetarget opustate",
        ["RoleAttrClient"] = "idx name lvl atk def hp crir miss",
        ["RoleNPC"] =
            "idx stype attr name title face stand detail actid model weaponactid weaponmodel weapondropactid "
            + "weapondropmodel ai move_speed",
        ["RoleUIParam"] = "id",
        ["SceneChapter"] = "idx name res cate serial startscene startreflvl endscene",
        ["SceneCateClient"] = "cate brief enginescene res_win res_fail relive misk_assign misk_count",
        ["SceneLoadLevelConf"] = "scene picture",
        ["SceneNPC"] = "serial npcidx borneff ai attr attrref ustate",
        ["SkillAttr"] = "cls skilltype",
        ["SkillDetail"] =
            "idx rolecls skilltype name attrtype attrlvlreq battleitemidx battleitemlnum desc desc_short "
            + "icon act_id dam_pve dam_pvp dam_ref requiresp costsp hitaddsp hitaddfuryp costmp preinputtime "
            + "fixdur stage_timeout cd_timeout lasting_duration mutelist preact_script allow_passive_mode "
            + "sActUstate sHitUstate",
    };

    /// <param name="table">Its name, without a folder.</param>
    /// <param name="names">Its headings.</param>
    /// <param name="column">One that is not among them.</param>
    public static bool Misspell(string table, string[] names, string column) =>
        columns.TryGetValue(table, out string? known)
        && Array.IndexOf(known.Split(' '), column) is >= 0 and var place
        && place < names.Length;
}
