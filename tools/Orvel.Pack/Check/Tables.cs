/*
 * Loads the source tables and texts into the game's own config managers, then runs the game's
 * readers and turns their complaints into problems. Run must fill both managers first, since
 * readers take their texts from them. While they run, Report.Sink is a separate list, whose lines
 * Tell then assigns to files. The sound events come last and are read straight from the sources,
 * one file at a time.
 */
namespace Orvel.Packing;

/// <summary>
/// Has the game read its tables, some other texts and the sound events. What its readers complain of is a fault.
/// </summary>
sealed class Tables(Sources sources, Problems problems)
{
    /// <summary>Each of these reads its texts when it is created.</summary>
    static readonly Type[] holders =
    [
        typeof(BattleDamageConf),
        typeof(BattleExpConf),
        typeof(BattleGainConfigMgr),
        typeof(BattleItemConfigMgr),
        typeof(BattleUsableItemConfigMgr),
        typeof(EncounterConfMgr),
        typeof(GachaContentConf),
        typeof(GachaRateConf),
        typeof(GuideTextAndAudioConfig),
        typeof(ItemDropConfigMgr),
        typeof(ItemTriggerConf),
        typeof(MailConfMgr),
        typeof(MPRegenConfMgr),
        typeof(NPCDialogConf),
        typeof(NPCRoleConf),
        typeof(PlatformConf),
        typeof(PlayerStateRangeMgr),
        typeof(PreloadConf),
        typeof(PVEBossConfigMgr),
        typeof(RankConf),
        typeof(RoleBaseConfig),
        typeof(RoleNameGen),
        typeof(RoleReplaceConf),
        typeof(SceneConfMgr),
        typeof(SceneLoadLevelConf),
        typeof(SceneTempLineupConf),
        typeof(SDKTrackConfig),
        typeof(SkillChainRecommandConfMgr),
        typeof(SkillConfMgr),
        typeof(TechDeviceConf),
        typeof(UILobbyRoleTouchEffectConf),
        typeof(VipConfig),
    ];

    /// <summary>
    /// Readers that need more than a constructor: a static call, a method on an instance, or a text
    /// handed to them.
    /// </summary>
    static readonly Action[] others =
    [
        ChargeMgr.ParseChargeNames,
        () => new FuncOpenMgr().Init(),
        () => new ResCodeConf().ImportText("ResCode"),
        () => AIParamMgr.Instance._LoadFile(),
        () => ServerConfigSpecial.ParseSceneNPCConf(ConfTableMgr.Instance.GetConfigText("SceneNPC")),
        () => ServerConfigSpecial.ParseSceneEvent(ConfTableMgr.Instance.GetConfigText("SceneEvent")),
    ];

    public void Run()
    {
        Fill(ConfTableMgr.Instance, "table");
        Fill(ConfigMgr.Instance, "text");
        // Complaints are gathered apart from the real problems, because the file at fault must
        // first be worked out from their wording.
        var heard = new Problems();
        var usual = Report.Sink;
        Report.Sink = heard;
        // With nonPublic, holders whose parameterless constructor is private can be created too.
        foreach (Type holder in holders)
            heard.While("table", () => Activator.CreateInstance(holder, nonPublic: true));
        foreach (Action read in others)
            heard.While("table", read);
        // The usual sink must be back before the sounds are read, since nothing takes lines from
        // the temporary list after the loop below.
        Report.Sink = usual;
        // Each line starts with the place "table: ", which is cut off so that the complaint begins
        // with the name of its text.
        foreach (string line in heard.Lines)
            Tell(line["table: ".Length..]);

        foreach (string file in sources.Files("audio/events", "*.json"))
            problems.While(file, () => ReadSounds(file));
    }

    /// <summary>
    /// Packs a folder's files into a bundle in memory, under their names without the folder, and
    /// has the manager load it as it would a bundle of the game.
    /// </summary>
    void Fill(ConfTextMgr texts, string folder)
    {
        var bundle = new BundleWriter();
        foreach (string file in sources.Files(folder, "*"))
            bundle.Add(Path.GetFileName(file), sources.Text(file));
        texts.LoadAssetBundle(Bundle.Open(bundle.ToBytes(), folder));
    }

    /// <summary>
    /// Reports a complaint as a fault of the right file: the game's readers begin with the name of the text that is
    /// wrong.
    /// </summary>
    void Tell(string complaint)
    {
        // The name ends at the first space or colon: "SceneNPC 12: wrong" gives "SceneNPC", which
        // finds that file in the table folder. Tables are searched before texts, so a table wins
        // if both have the name.
        string name = complaint.Split(' ', ':')[0];
        string? file = sources
            .Files("table", "*")
            .Concat(sources.Files("text", "*"))
            .FirstOrDefault(file => Path.GetFileNameWithoutExtension(file) == name);
        // A complaint that matches no file is still reported, under "table".
        problems.Add(file ?? "table", complaint);
    }

    /// <summary>
    /// The file's name without its extension goes along with the parsed events; a file that parses
    /// to null is skipped.
    /// </summary>
    void ReadSounds(string file)
    {
        if (JsonValue.Parse(sources.Text(file)) is { } json)
            GameAudioGroupConf.Deserialize(json, Path.GetFileNameWithoutExtension(file));
    }
}
