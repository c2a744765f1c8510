using System.IO.Compression;
using System.Text;
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>The sample game's content, as a whole and with single faults in it.</summary>
public sealed class SampleContentTests(PackedContent sample) : IClassFixture<PackedContent>, IDisposable
{
    static readonly string content = PackedContent.Sources;

    readonly string folder = Directory.CreateTempSubdirectory("orvel-pack-").FullName;
    readonly Problems problems = new();

    public void Dispose()
    {
        Directory.Delete(folder, true);
        StaticState.ResetAll();
    }

    [Fact]
    public void All_of_it_loads_without_a_complaint_and_only_changes_are_made_anew()
    {
        Assert.Empty(sample.Problems.Lines);
        Assert.Equal(0, new Packer(content, sample.Folder, problems) { IsDraft = true }.Run());
    }

    [Fact]
    public void A_fault_is_told_at_every_packing_until_it_is_mended()
    {
        CopyContent();
        string target = Path.Combine(folder, "packed");
        (string File, string Right, string Wrong, string Complaint)[] faults =
        [
            ("act/100.xml", "</AnmType>", "<Anm></AnmType>", "act/100.xml: .* Line \\d+, position"),
            ("act/105.xml", "act/slash", "act/slush", "act/105.xml: there is no effect act/slush"),
            ("effect/hit/spark.node.json", "{ ", "{{ ", "effect/hit/spark.node.json: .* Line 2."),
            ("text/ShootConf.xml", "</Shoots>", "</Shot></Shoots>", "text/ShootConf.xml: .* Line \\d+, position"),
        ];
        foreach (var (file, right, wrong, _) in faults)
            Replace(file, right, wrong);
        for (int packing = 0; packing < 2; packing++)
            Assert.Collection(
                Pack().Order(StringComparer.Ordinal),
                [.. faults.Select(fault => (Action<string>)(line => Assert.Matches(fault.Complaint, line)))]
            );
        Assert.False(IsPacked("conf/act", "100.xml") || IsPacked("effect/hit", "spark.node.json"));
        Assert.True(IsPacked("conf/act", "105.xml") && IsPacked("effect/hit", "dust.node.json"));

        foreach (var (file, right, wrong, _) in faults)
            Replace(file, wrong, right);
        Assert.Empty(Pack());
        Assert.True(IsPacked("conf/act", "100.xml") && IsPacked("effect/hit", "spark.node.json"));

        bool IsPacked(string bundle, string file)
        {
            using var files = ZipFile.OpenRead(Path.Combine(target, $"{Plan.Bundles}{bundle}.bytes"));
            return files.GetEntry(file) != null;
        }

        IReadOnlyList<string> Pack()
        {
            var found = new Problems();
            new Packer(folder, target, found) { IsDraft = true }.Run();
            return found.Lines;
        }
    }

    [Theory]
    [InlineData("table/RoleNPC.tsv", "\t201\t2010\t", "\t101\t2010\t", "2010: actid")]
    [InlineData("table/RoleNPC.tsv", "\t201\t2010\t", "\t201\t2019\t", "no model 2019")]
    [InlineData("server/SceneBase.tsv", "\tkilnyard\t", "\tyard\t", "no stage/yard")]
    [InlineData("table/SceneLoadLevelConf.tsv", "\tstage_kilnyard\t", "\tkilnyard\t", "no picture kilnyard")]
    [InlineData("audio/events/ui.json", "\"ui/coin\"", "\"ui/coins\"", "no sound file ui/coins")]
    [InlineData("table/SceneNPC.tsv", "\n101\t2010", "\n101\t2999", "no NPC 2999")]
    [InlineData("server/SceneBase.tsv", "\n1002\t", "\n1012\t", "gap at 1002")]
    [InlineData("act/201.xml", "<KillSelf", "<HideBody", "390: an enemy ends itself")]
    [InlineData("act/105.xml", "105att1", "105att9", "no clip 105att9")]
    [InlineData("act/105.xml", "act/slash", "act/slush", "no effect act/slush")]
    [InlineData("text/HitPro.xml", "event=\"hit_s\"", "event=\"hit_x\"", "no sound hit_x")]
    [InlineData("text/Ustate.xml", "id=\"5802\"", "id=\"5803\"", "asks for ustate 5802")]
    [InlineData("act/105.xml", "HitPro=\"1001\"", "HitPro=\"1099\"", "no hit property 1099")]
    [InlineData("table/SkillDetail.tsv", "\t304,", "\t305,", "no ustate 305")]
    [InlineData("ui/UILobby.node.json", "Theme/panel", "Theme/pannel", "no sprite Theme/pannel")]
    [InlineData("lua/c10_lobby.lua", "function Figure()", "function Figure(", "c10_lobby:")]
    [InlineData("ui/UIBattle.node.json", "\"UIBattleLua\"", "\"UIBottleLua\"", "no script has the class UIBottleLua")]
    [InlineData("ui/UIBattle.node.json", "OnBtnAutoBattle", "OnClickEnter", "the event UIBattleLua:OnClickEnter")]
    [InlineData("act/272.xml", "HugThrow", "HugToss", "the function RolePubAct.HugToss")]
    [InlineData("text/AIParam.tsv", "\nbrute\t", "\nbeast\t", "no row brute, the AI of NPC 2030")]
    [InlineData("text/AIParam.tsv", "\nbrute\t", "\nbrute\t\t40\nbeast\t", "brute is passed over")]
    [InlineData("server/RoleAttrCalc.tsv", "\n2020\t", "\n2029\t", "no row 2020, so serial 102")]
    [InlineData("table/SceneNPC.tsv", "\n104\t", "\n105\t", "no serial 104, which stage/tilemarket")]
    [InlineData("table/SceneNPC.tsv", "\n142\t", "\n143\t", "no serial 142")]
    [InlineData("table/SceneChapter.tsv", "\t1003\t", "\t1002\t", "1003 lies in no chapter")]
    [InlineData("table/SceneChapter.tsv", "\t1003\t", "\t1004\t", "places for only 3 stages")]
    [InlineData("table/SceneLoadLevelConf.tsv", "\n1002\t", "\n1009\t", "no loading screen for stage 1002")]
    [InlineData("text/PreloadConf.txt", "[scene=1002]", "[scene=1009]", "no group [scene=1002]")]
    [InlineData("server/ItemGroup.tsv", "10100112\t1002", "10100112\t1009", "1002 has a price")]
    [InlineData("server/SceneBase.tsv", ";Foes=2910", "", "901001: ext_arg names no Foes")]
    [InlineData("server/SceneBase.tsv", "Foes=2910", "Foes=2919", "no NPC 2919")]
    [InlineData("server/Hero.tsv", "\n106\t", "\n199\t", "no model 1991")]
    [InlineData("server/ItemBase.tsv", "\n10601\t", "\n10609\t", "no weapon 10601 for hero 106")]
    [InlineData("table/RoleAttrClient.tsv", "\n3\t", "\n4\t", "no grade 3, which is the strength of hero 107")]
    [InlineData("server/QuestBase.tsv", "\tcate=8", "\tcate=7", "asks for quest 100003")]
    [InlineData("server/Letter.tsv", "\t501001\t50", "\t501009\t50", "no item 501009")]
    [InlineData("ids.tsv", "ITEM_CAKE", "ITEM_PIE", "no key ITEM_CAKE")]
    [InlineData("act/202.xml", "<Shoot ", "<Shot ", "does not read <Shot>")]
    [InlineData("act/202.xml", "ShootID=", "ShootId=", "does not read ShootId of <Shoot>")]
    [InlineData("text/HitPro.xml", "id=\"1201\"", "id=\"1101\"", "HitPro dup:1101")]
    [InlineData("text/Ustate.xml", "ValueConst=", "ValueConst=\"x\" Value=", "ValueConst=\"x\" is no number")]
    [InlineData("table/SceneAttrClient.tsv", "\n1001\t", "\n1001\t1.5x\t", "atk=\"1.5x\" is no number, 1 is used")]
    [InlineData("table/BattleExp.tsv", "\t240", "\t24o", "exp=\"24o\" is no whole number, 190 is used")]
    [InlineData("table/ItemTriggerBattle.tsv", "#TRIGGER_KILL", "#TRIGGER_KIL", "has no member TRIGGER_KIL")]
    [InlineData("table/SceneNPC.tsv", "\n101\t2010", "\n101\t2010.5", "npcidx=\"2010.5\" is no whole number")]
    [InlineData("text/AIParam.tsv", "\t3,2\t", "\t3,2m\t", "side_step_xz=\"3,2m\"")]
    [InlineData("act/272.xml", "<Hit TimeRange=\"0,46\"", "<Hit TimeRange=\"0,4x6\"", "TimeRange=\"0,4x6\" is no list")]
    [InlineData("text/ClientSettings.xml", "0.95,0.47,0.23", "0.95,0.47", "ErrorMsgColor=\"0.95,0.47\"")]
    [InlineData("audio/events/ui.json", "\"vol\": \"0.7,0.9\"", "\"vol\": null", "GoldPick")]
    [InlineData("aibt/fencer.json", "\"weight\": 1, ", "\"weight\": 1e39, ", "\"weight\" is no number")]
    [InlineData("table/SceneCateClient.tsv", "\tPVE\t", "\tPVQ\t", "no scene PVQ")]
    [InlineData("table/SceneCateClient.tsv", "\t0\t0\t1\t1\t", "\t0\t0\t-1\t1\t", "misk_count is below 0")]
    [InlineData("server/SceneAttr.tsv", "\t1\t2\t1", "\t1\t-1\t1", "main_role_max is below 0")]
    [InlineData("server/ItemGroup.tsv", "\t501001\t200\t200", "\t501001\t201\t200", "above item_num_max")]
    [InlineData("server/UpgradeBase.tsv", "\t200\t30\t", "\t200\t2147483647\t", "1001 has no level 30")]
    [InlineData(
        "player/playermodel2410/2410.node.json",
        "\"fRoleRadius\": 0.45",
        "\"fRoleRadius\": 0",
        "fRoleRadius is 0"
    )]
    [InlineData("aibt/fencer.json", "act=220", "act=221", "NPC 2710 has no act 221")]
    [InlineData("aibt/fencer.json", "\"weight\": 1, ", "", "no child of the random_select in the input main")]
    public void A_fault_is_named_with_its_file(string file, string right, string wrong, string complaint)
    {
        CopyContent();
        Replace(file, right, wrong);

        Report.Sink = problems;
        var sources = new Sources(folder);
        new Names(sources, problems, sample.Names).Run();
        new Ids(sources, problems).Run();
        new Rules(sources, problems, sample.Names).Run();
        new Heroes(sources, problems, sample.Names).Run();
        new Amounts(sources, problems).Run();
        new Links(sources, problems).Run();
        new Unread(sources, problems).Run();
        new Tables(sources, problems).Run();
        new Trees(sources, problems).Run();
        using var scripts = new ScriptNames(sources, problems);
        scripts.Run();
        Assert.Contains(
            problems.Lines,
            line => line.StartsWith(file[..file.LastIndexOf('.')].Replace(".node", "")) && line.Contains(complaint)
        );
    }

    [Theory]
    [InlineData("act/203.xml")]
    [InlineData("aibt/fencer.json")]
    [InlineData("stage/kilnyard/kilnyard.node.json")]
    public void A_forgotten_file_is_named(string file)
    {
        using var engine = new Engine(new EngineOptions());
        CopyContent();
        File.Delete(Path.Combine(folder, file));

        var sources = new Sources(folder);
        new Links(sources, problems).Run();
        new Strides(sources, problems).Run();
        Assert.StartsWith(file, Assert.Single(problems.Lines));
    }

    [Fact]
    public void What_somebody_has_made_joins_what_code_makes_or_takes_its_place()
    {
        using var engine = new Engine(new EngineOptions());
        string[] made =
        [
            "player/playerclips201/201spin.glb",
            "player/playerclips201/201walk.glb",
            "audio/fight/gong.ogg",
            "music/hearth.wav",
            "object/Texture/stage_kilnyard.png",
        ];
        foreach (string file in made)
            Files.Write(Path.Combine(folder, file), Encoding.UTF8.GetBytes(file));
        ILookup<string, PackJob> jobs = new Plan(folder, problems, true).Jobs().ToLookup(job => job.Target);

        using var clips = new ZipArchive(new MemoryStream(Make(Plan.Bundles + "player/playerclips201.bytes")));
        Assert.Equal(made[0], Text(clips, "201spin.glb"));
        Assert.Equal(made[1], Text(clips, "201walk.glb"));
        Assert.NotNull(clips.GetEntry("201stand.glb"));
        using var gong = new ZipArchive(new MemoryStream(Make(Plan.Bundles + "audio/fight/gong.bytes")));
        Assert.Equal(made[2], Text(gong, "gong.ogg"));
        using var song = new ZipArchive(new MemoryStream(Make(Plan.Bundles + "music/musichearth.bytes")));
        Assert.Equal(made[3], Text(song, "hearth.wav"));
        Assert.Equal(made[4], Encoding.UTF8.GetString(Make("Object/Texture/stage_kilnyard.png")));
        Assert.Empty(problems.Lines);

        byte[] Make(string target) => Assert.Single(jobs[target]).Make();

        static string Text(ZipArchive bundle, string name)
        {
            using var reader = new StreamReader(bundle.GetEntry(name)!.Open());
            return reader.ReadToEnd();
        }
    }

    [Theory]
    [InlineData("lua/new.lua", "UI.ShowHUDMsg('魑魅') -- '魍魉'", "lua/new.lua: lang/en has no row for \"魑魅\"")]
    [InlineData("ui/New.node.json", "{ \"Text\": \"魑魅\" }", "ui/New.node.json: lang/en has no row for \"魑魅\"")]
    [InlineData("table/New.tsv", "魍魉\n魑魅\n", "table/New.tsv: lang/en has no row for \"魑魅\"")]
    [InlineData(
        "table/SkillDetail.tsv",
        "idx\tdesc\n1\t魑魅#dam#，#cd#|魍魉",
        "table/SkillDetail.tsv: lang/en has no row for \"魑魅{0}，{1}\""
    )]
    [InlineData("lang/en/new.tsv", "铜钱\tCash", "lang/en/new.tsv:1: \"铜钱\" is already translated as \"Coins\"")]
    [InlineData(
        "lang/en/new.tsv",
        "来。|坐\tCome. |Sit",
        "lang/en/new.tsv:1: the game puts a space before each \"|\" by itself"
    )]
    public void A_text_without_one_translation_is_a_fault(string file, string text, string complaint)
    {
        foreach (var (name, written) in new[] { ("lang/en/all.tsv", "铜钱\tCoins"), (file, text) })
            Files.Write(Path.Combine(folder, name), Encoding.UTF8.GetBytes(written));

        new Translations(new Sources(folder), problems).Run();
        Assert.Equal(complaint, Assert.Single(problems.Lines));
    }

    void Replace(string file, string right, string wrong)
    {
        string path = Path.Combine(folder, file);
        string text = File.ReadAllText(path);
        Assert.Contains(right, text);
        File.WriteAllText(path, text.Replace(right, wrong));
    }

    void CopyContent()
    {
        foreach (string from in Directory.GetFiles(content, "*", SearchOption.AllDirectories))
        {
            string to = Path.Combine(folder, Path.GetRelativePath(content, from));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(from, to);
        }
    }

    [Fact]
    public void Feet_that_slide_are_named()
    {
        using var engine = new Engine(new EngineOptions());
        foreach (string part in (string[])["act", "table"])
        {
            Directory.CreateDirectory(Path.Combine(folder, part));
            foreach (string from in Directory.GetFiles(Path.Combine(content, part)))
                File.Copy(from, Path.Combine(folder, part, Path.GetFileName(from)));
        }
        Replace("table/ActBase.tsv", "\n105\t阿燧\t3\tbe_hit_stone\t4.5\t", "\n105\t阿燧\t3\tbe_hit_stone\t6.5\t");
        new Strides(new Sources(folder), problems).Run();
        Assert.StartsWith(
            "table/ActBase: 105 moves at 6.5 m/s, but the steps of 105jog make 4.5 m/s",
            Assert.Single(problems.Lines)
        );
    }
}
