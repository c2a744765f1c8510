/*
 * Changes the sources of a small game, packs it and compares the complaints that come back with
 * the expected ones. A test edits files through game.Replace, game.Append or plain file calls on
 * game.PathOf, then calls game.Pack, which returns the complaints as lines; an empty result means
 * no fault. The field game is the state that the tests' steps share: edits add up within a test,
 * so a second Pack also sees what was changed before the first. Where a test compares the whole
 * list, it checks the number and order of the complaints too, and so that one fault brings no
 * others with it. A few tests also open the packed bundles to see what was written.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using Orvel.Packing;
using SharpGLTF.Schema2;

namespace Orvel.Tests;

/// <summary>The packer names faults with their file and place, and packs the rest.</summary>
public sealed class ContentFaultTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of this class for each test and each InlineData row, so each case
    /// starts from an unchanged game and no edit reaches another case. Dispose runs after each of
    /// them.
    /// </summary>
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The ground for the other tests: they put a complaint down to their own edit, which holds
    /// only while the unchanged game gives none. If this test fails, look here before at the
    /// others.
    /// </summary>
    [Fact]
    public void The_small_game_has_no_fault() => Assert.Empty(game.Pack());

    /// <summary>
    /// Each row replaces the text right by wrong in one file and expects a complaint under the name
    /// of that file. One edit may cause several complaints: act 209 in place of 200 in SkillDetail
    /// is expected once for 150011 and once for 600250, in two rows with the same edit. The text of
    /// right has to match the small game's file exactly, tabs and line ends included, so a change
    /// to those files may call for a change here.
    /// </summary>
    [Theory]
    [InlineData("table/RoleNPC.tsv", "\t301\t3010\t", "\t101\t3010\t", "3010: actid")]
    [InlineData("table/RoleNPC.tsv", "\t301\t3010\t", "\t301\t3019\t", "no model 3019")]
    [InlineData("server/SceneBase.tsv", "\tyard\t6", "\tyart\t6", "no stage/yart")]
    [InlineData("table/SceneLoadLevelConf.tsv", "\tyard\t", "\tyart\t", "no picture yart")]
    [InlineData("audio/events/all.json", "\"tick\"", "\"tack\"", "no sound file tack")]
    [InlineData("table/SceneNPC.tsv", "\n101\t3010", "\n101\t3999", "no NPC 3999")]
    [InlineData("server/SceneBase.tsv", "\n1002\t", "\n1012\t", "gap at 1002")]
    [InlineData("act/301.xml", "<KillSelf", "<HideBody", "390: needs KillSelf")]
    [InlineData("act/150.xml", "150blow", "150blew", "no clip 150blew")]
    [InlineData("act/150.xml", "act/slash", "act/slush", "no effect act/slush")]
    [InlineData("text/HitPro.xml", "event=\"hit\"", "event=\"hid\"", "no sound hid")]
    [InlineData("text/Ustate.xml", "id=\"5802\"", "id=\"5803\"", "needs ustate 5802")]
    [InlineData("act/150.xml", "HitPro=\"1\"", "HitPro=\"9\"", "no hit property 9")]
    [InlineData("table/SkillDetail.tsv", "\t304,", "\t305,", "no ustate 305")]
    [InlineData("table/SkillDetail.tsv", "\t200\t1\t", "\t209\t1\t", "150011: there is no act 209")]
    [InlineData("table/SkillDetail.tsv", "\t200\t1\t", "\t209\t1\t", "600250: there is no act 209")]
    [InlineData(
        "table/SkillDetail.tsv",
        "Ultra\t\t\t\t\t\t\t\t\t1\t\t1",
        "Ultra\t\t\t\t\t\t\t\t\t1\t\t1\t\t\t\t\t\t\t\t\t\t1.5",
        "no script has the function OnSkillEnd_150051"
    )]
    [InlineData("table/PVEBossLogicRandom.tsv", "\t101\t", "\t109\t", "red: there is no serial 109")]
    [InlineData("ui/UIBattle.node.json", "Item/coin", "Item/coyn", "no sprite Item/coyn")]
    [InlineData("ui/UIBattle.node.json", "Item/coin", "Itme/coin", "no sprite Itme/coin")]
    [InlineData("table/SkillDetail.tsv", "\tOne\t\t\t\t\t\t\t", "\tOne\t\t\t\t\t\t\tItme/one", "no sprite Itme/one")]
    [InlineData("act/150.xml", "\"act/slash\"", "\"act/slash\" bind=\"Haed\"", "no model point Haed")]
    [InlineData("lua/game.lua", "function RolePubAct.Cheer()", "function RolePubAct.Cheer(", "game:6:")]
    [InlineData("ui/UIBattle.node.json", "\"BattleForm\"", "\"BottleForm\"", "no script has the class BottleForm")]
    [InlineData("ui/UIBattle.node.json", "OnAuto", "OnOtto", "the event BattleForm:OnOtto")]
    [InlineData("ui/UIBattle.node.json", "OnDragStart", "OnDragStrat", "the event OnDragStrat, which Faces sends")]
    [InlineData("act/150.xml", "Cheer", "Sneer", "the function RolePubAct.Sneer")]
    [InlineData("text/AIParam.tsv", "\nplain\t", "\nplane\t", "no row plain, the AI of NPC 3010")]
    [InlineData("text/AIParam.tsv", "\nplain\t", "\nplain\t\t40\nplane\t", "plain is passed over")]
    [InlineData("server/RoleAttrCalc.tsv", "\n3010\t", "\n3019\t", "no row 3010, so serial 101")]
    [InlineData("table/SceneNPC.tsv", "\n101\t", "\n109\t", "no serial 101, which stage/yard")]
    [InlineData("table/SceneNPC.tsv", "\n102\t", "\n109\t", "no serial 102")]
    [InlineData("table/SceneChapter.tsv", "\t1002\n", "\t1001\n", "1002 lies in no chapter")]
    [InlineData("table/SceneChapter.tsv", "\t1002\n", "\t1003\n", "places for only 2 stages")]
    [InlineData("table/SceneLoadLevelConf.tsv", "\n1002\t", "\n1009\t", "no loading screen for stage 1002")]
    [InlineData("text/PreloadConf.txt", "[scene=1002]", "[scene=1009]", "no group [scene=1002]")]
    [InlineData("text/PreloadConf.txt", "eff=", "effect=", "no key effect=")]
    [InlineData("text/PreloadConf.txt", "[scene=1001]", "[scenes=1001]", "no key [scenes=")]
    [InlineData("text/PreloadConf.txt", "eff=act/slash", "audio=tack", "no sound file tack")]
    [InlineData("text/ClientSettings.xml", "SoundFXVolume=", "LoginMusicVolume=", "read LoginMusicVolume of <Audio>")]
    [InlineData("server/ItemGroup.tsv", "10100112\t1002", "10100112\t1009", "1002 has a price")]
    [InlineData("server/SceneBase.tsv", "\t0\tFoes=3010", "\t0", "901001: ext_arg names no Foes")]
    [InlineData("server/SceneBase.tsv", "Foes=3010", "Foes=3019", "no NPC 3019")]
    [InlineData("server/SceneBase.tsv", "\tPass", "\tPas", "1001: there is no star Pas")]
    [InlineData("server/Hero.tsv", "\n150\t", "\n199\t", "no model 1991")]
    [InlineData("server/ItemBase.tsv", "\n15001\t", "\n15009\t", "no weapon 15001 for hero 150")]
    [InlineData("table/RoleAttrClient.tsv", "\n1\t", "\n4\t", "no grade 1, which is the strength of hero 150")]
    [InlineData("server/QuestBase.tsv", "\tcate=8", "\tcate=7", "needs quest 100003")]
    [InlineData("server/Letter.tsv", "\t501001\t50", "\t501009\t50", "no item 501009")]
    [InlineData("ids.tsv", "NPC_POT", "NPC_PAN", "no key NPC_POT")]
    [InlineData("act/301.xml", "<Shoot ", "<Shot ", "xml:3: the game does not read <Shot>")]
    [InlineData("act/301.xml", "ShootID=", "ShootId=", "xml:3: the game does not read ShootId of <Shoot>")]
    [InlineData("text/HitPro.xml", "id=\"1\"", "id=\"100100\"", "HitPro dup:100100")]
    [InlineData("text/Ustate.xml", "id=\"304\"", "id=\"1020\"", "Ustate dup:1020")]
    [InlineData(
        "text/ShootConf.xml",
        "</State>",
        "<TimeTrigger frame=\"9\"><Action type=\"destroy\"/></TimeTrigger></State>",
        "1: destroy does nothing in TimeTrigger"
    )]
    [InlineData(
        "text/ShootConf.xml",
        "</State>",
        "<TimeEnd><Effect file=\"act/slash\"/></TimeEnd></State>",
        "its TimeEnd comes again in each step"
    )]
    [InlineData("text/Ustate.xml", "ValueConst=", "ValueConst=\"x\" Value=", "ValueConst=\"x\" is no number")]
    [InlineData(
        "table/SceneAttrClient.tsv",
        "\n1001\t1",
        "\n1001\t1.5x",
        "line 2: atk=\"1.5x\" is no number, 1 is used"
    )]
    [InlineData("table/BattleExp.tsv", "\t90", "\t9o", "line 3: exp=\"9o\" is no whole number, 60 is used")]
    [InlineData(
        "table/BattleExp.tsv",
        "lvl\texp\n1\t60\n2\t90\n",
        "",
        "table/BattleExp: the game needs at least one row"
    )]
    [InlineData(
        "table/ItemTriggerBattle.tsv",
        "#TRIGGER_KILL",
        "#TRIGGER_KIL",
        "line 2: ttype=\"#TRIGGER_KIL\" is wrong"
    )]
    [InlineData("table/SceneNPC.tsv", "\n101\t3010", "\n101\t3010.5", "line 2: npcidx=\"3010.5\" is no whole number")]
    [InlineData("text/AIParam.tsv", "\t3,2\t", "\t3,2m\t", "line 3: side_step_xz=\"3,2m\"")]
    [InlineData("act/150.xml", "<Hit TimeRange=\"0,20\"", "<Hit TimeRange=\"0,2x0\"", "TimeRange=\"0,2x0\" is no list")]
    [InlineData("text/ClientSettings.xml", "1,0.5,0", "1,0.5", "ErrorMsgColor=\"1,0.5\"")]
    [InlineData(
        "audio/events/all.json",
        "\"vol\": \"1,1\"",
        "\"vol\": null",
        "event 5 \"GoldPick\" of all: \"vol\" must be"
    )]
    [InlineData("aibt/jug.json", "\"weight\": 1", "\"weight\": 1e39", "\"weight\" is no number")]
    [InlineData("table/SceneCateClient.tsv", "\tpve\tFight", "\tpve\tFlight", "no scene Flight")]
    [InlineData("table/SceneCateClient.tsv", "\t1\n", "\t-1\n", "misk_count is below 0")]
    [InlineData("server/SceneAttr.tsv", "\n1\t1\t1", "\n1\t1\t-1", "main_role_max is below 0")]
    [InlineData("server/ItemGroup.tsv", "\t501001\t200\t200", "\t501001\t201\t200", "above item_num_max")]
    [InlineData("server/UpgradeBase.tsv", "\t200\t2\n", "\t200\t2147483647\n", "1001 has no level 2")]
    [InlineData("player/playernpc301/3010.node.json", "\"fRoleRadius\": 0.5", "\"fRoleRadius\": 0", "fRoleRadius is 0")]
    [InlineData("aibt/jug.json", "act=200", "act=201", "NPC 3020 has no act 201")]
    [InlineData("aibt/jug.json", "\"weight\": 1, ", "", "no child of the random_select in the input main")]
    [InlineData(
        "stage/yard/yard.node.json",
        "Zone:gate",
        "Zone:gaet",
        "wave, spawn_npc_summon: \"Zone:gaet\" is no place"
    )]
    [InlineData(
        "stage/yard/yard.node.json",
        "\"nSceneEventParam\"",
        "\"nID\"",
        "wave, npc_group_clear: its group is nSceneEventParam, not nID"
    )]
    [InlineData("table/RoleNPC.tsv", "\t罐\t", "\t缶\t", "lang/en has no row for \"缶\"")]
    [InlineData("act/150.xml", "DestStateParam=\"110\"", "DestStateParam=\"119\"", "200: there is no act 119")]
    [InlineData("act/301.xml", "<Shoot ", "<KillSelf TimeRange=\"9,20\"/><Shoot ", "200: KillSelf needs NotifyNPCKill")]
    [InlineData(
        "act/150.xml",
        "<Effect ",
        "<AttackBox TimeRange=\"4,8\"/><AttackBox TimeRange=\"8,9\"/><AttackBox TimeRange=\"5,6\"/><Effect ",
        "200: of 3 attack boxes at one time only 2 hit"
    )]
    [InlineData(
        "act/301.xml",
        "<Shoot ",
        "<BehitOverride TimeRange=\"0,9\" module=\"pub\" function=\"Duck\"/><Shoot ",
        "the function RolePubAct.Duck"
    )]
    [InlineData(
        "text/Ustate.xml",
        "<Logic type=\"ACRatio\"",
        "<ScriptCall><Start module=\"pub\" call=\"Glow\"/></ScriptCall><Logic type=\"ACRatio\"",
        "the function UstatePub.Glow"
    )]
    [InlineData("table/SkillDetail.tsv", "\t\t\t304,", "Kneel\t\t\t304,", "the function Kneel")]
    [InlineData("table/RoleNPC.tsv", "\tBT/jug", "\ts/Juggler", "the class Juggler")]
    [InlineData("aibt/jug.json", "act=200", "atc=200", "execute_attack has no parameter atc")]
    [InlineData(
        "text/ShootConf.xml",
        "</State>",
        "<TimeEnd><Action type=\"state\" id=\"2\"/></TimeEnd></State>",
        "1: there is no state 2"
    )]
    [InlineData("text/ShootConf.xml", "parabfree", "parabfre", "type of <Motion> cannot be \"parabfre\"")]
    [InlineData(
        "act/301.xml",
        "\"/>\n",
        "\"><Motion Type=\"Line\"/></SubAct>\n",
        "Type of <Motion> cannot be \"Line\""
    )]
    [InlineData("act/301.xml", "<Shoot ", "<TargetSelect Order=\"next\"/><Shoot ", "Order of <TargetSelect>")]
    [InlineData(
        "text/Ustate.xml",
        "<Logic type=\"AC",
        "<Aurora Target=\"foe\"/><Logic type=\"AC",
        "Target of <Aurora>"
    )]
    [InlineData(
        "text/Ustate.xml",
        "ValueConst=\"0.05\"/>",
        "/><Logic type=\"ShootReplace\"><Params From=\"1\" To=\"9\"/></Logic>",
        "no projectile 9"
    )]
    [InlineData(
        "text/Ustate.xml",
        "ValueConst=\"0.05\"/>",
        "/><Logic type=\"EffectReplace\"><Params From=\"act/slash\" To=\"act/slush\"/></Logic>",
        "no effect act/slush"
    )]
    [InlineData("server/SceneBase.tsv", "\t1001\n", "\t1009\n", "no stage 1009")]
    [InlineData("server/SceneBase.tsv", "\t1001\n", "\t1001\tmarch\n", "no song march")]
    [InlineData("server/ItemMall.tsv", "\t15001", "\t15009", "no item 15009")]
    [InlineData("server/ItemMall.tsv", "\n2\t", "\n1\t", "id 1 stands there twice")]
    [InlineData("server/ItemTransform.tsv", "\n2\t", "\n1\t", "id 1 stands there twice")]
    [InlineData("server/ItemTransform.tsv", "\t501001\t", "\t501009\t", "no item 501009")]
    [InlineData("server/ItemTransform.tsv", "\t15001\n", "\t15009\n", "no item 15009")]
    [InlineData("server/AttrGroup.tsv", "\t3\n", "\t2\n", "11 has no level 3")]
    [InlineData("server/ItemGroup.tsv", "\t501001", "\t501009", "no item 501009")]
    [InlineData("server/EventBase.tsv", "\t502002\t2", "\t502002\t3", "502002 has no row with arg_b 2")]
    [InlineData("table/DialogChainScript@yard.tsv", "\tyard", "\tyart", "no picture yart")]
    [InlineData("table/DialogChainScript@yard.tsv", "Ann,yard", "Ann,yart", "no picture yart")]
    [InlineData("table/DialogChainScript@yard.tsv", "tick,", "tack,", "no sound file tack")]
    [InlineData("table/DialogChainScript@yard.tsv", "BG", "Music", "no song yard")]
    [InlineData("table/DialogChainScript@yard.tsv", "Wait", "Wiat", "no operation Wiat")]
    [InlineData("table/DialogChainScript@yard.tsv", "Choice\t0\t2", "Choice\t0\t3", "has no choice 3")]
    public void A_fault_is_named_with_its_file(string file, string right, string wrong, string complaint)
    {
        game.Replace(file, right, wrong);
        // The extension and ".node" are cut off, so "ui/UIBattle.node.json" becomes "ui/UIBattle"
        // and "table/RoleNPC.tsv" becomes "table/RoleNPC". This accepts complaints that begin with
        // the full file name and a line as well as those that name only the table, as in
        // "table/BattleExp: the game needs at least one row". Other complaints may stand beside
        // the one sought.
        Assert.Contains(
            game.Pack(),
            line => line.StartsWith(file[..file.LastIndexOf('.')].Replace(".node", "")) && line.Contains(complaint)
        );
    }

    /// <summary>
    /// The board takes only a title. The sign inside it takes a text, but only the board can set that.
    /// </summary>
    [Fact]
    public void A_value_that_a_part_does_not_take_is_named()
    {
        // Both values of the sign have defaults, none and GUI, so whoever uses it may leave them
        // out.
        game.Append("ui/part/sign.node.json", """{ "name": "$text=none", "layer": "$layer=GUI" }""");
        // The board fills the sign's text from its own title. Its users can therefore reach the
        // text only by way of title.
        game.Append("ui/part/board.node.json", """{ "use": "ui/part/sign", "with": { "text": "$title" } }""");
        // The value title is one the board takes; text is known only one level further down, in
        // the sign.
        game.Append("ui/UIBoard.node.json", """{ "use": "ui/part/board", "with": { "title": "a", "text": "b" } }""");
        // The complaint names the file that gives the value and the part it uses directly, not the
        // sign. Equal also shows that title and the board's own use of text bring no complaint.
        Assert.Equal(["ui/UIBoard.node.json: ui/part/board takes no value text"], game.Pack());
    }

    /// <summary>
    /// The ending decides the number of cells. Six cells stand before it: "\t1\t\n" adds two, the
    /// last of them empty, and makes the 8 that a row needs, while "\t1\n" adds one and leaves 7.
    /// The full row is read, and the complaint falls on the stage whose triggers it silences; the
    /// short row is passed over, and the complaint falls on the table.
    /// </summary>
    [Theory]
    [InlineData("\t1\t\n", "stage/yard/yard.node.json: its triggers never run: 1001 has ")]
    [InlineData("\t1\n", "table/SceneEvent.tsv:1: the row is passed over: it has fewer than 8 cells")]
    public void Event_rules_that_silence_a_stage_or_are_passed_over_are_named(string end, string complaint)
    {
        game.Append("table/SceneEvent.tsv", $"wave\t1001\t#EVENT_SCENE_START\t0\t0\t#EVENT_GROUP_ON{end}");
        Assert.StartsWith(complaint, Assert.Single(game.Pack()));
    }

    /// <summary>
    /// One file for each way of reading text: a table, a plain list, XML and Lua.
    /// </summary>
    [Theory]
    [InlineData("table/SkillDetail.tsv")]
    [InlineData("text/PreloadConf.txt")]
    [InlineData("text/Ustate.xml")]
    [InlineData("lua/game.lua")]
    public void Texts_are_UTF_8_with_or_without_a_mark(string file)
    {
        string text = File.ReadAllText(game.PathOf(file));
        // Encoding.UTF8 writes a byte order mark at the start of the file, which a reader that
        // takes the first bytes as content would stumble over, for example in a column name.
        File.WriteAllText(game.PathOf(file), text, Encoding.UTF8);
        Assert.Empty(game.Pack());
        File.WriteAllText(game.PathOf(file), text, Encoding.Unicode);
        // The wrong encoding is the one complaint: what the unreadable file should have held is
        // not reported as missing as well.
        Assert.Equal([$"{file}:1: the file is not UTF-8"], game.Pack());
    }

    [Fact]
    public void The_line_that_is_not_UTF_8_is_named_except_in_notes_beside_sounds()
    {
        // In Latin-1 the sign © is the single byte 0xA9, which in UTF-8 may only continue a
        // character and not begin one. The file is as wrong as the script below, but it only lies
        // beside the sounds and gets no complaint.
        File.WriteAllText(game.PathOf("audio/licence.txt"), "© A maker\n", Encoding.Latin1);
        // The first line is plain ASCII, which is the same in both encodings, so only the accents
        // on the second line break UTF-8. This shows that the line is counted and not just given
        // as 1.
        File.WriteAllText(game.PathOf("lua/new.lua"), "-- A comment\n-- déjà vu\n", Encoding.Latin1);
        Assert.Equal(["lua/new.lua:2: the file is not UTF-8"], game.Pack());
    }

    /// <summary>
    /// Hidden files are also ignored among the packed files: a file manager may leave one in a folder that it shows.
    /// </summary>
    [Fact]
    public void Hidden_files_are_no_sources()
    {
        // The list is made before anything is added, and it leaves out the game's own folder,
        // which the loop below appends.
        string[] folders = Directory.GetDirectories(game.Folder, "*", SearchOption.AllDirectories);
        foreach (string folder in folders.Append(game.Folder))
        {
            // A lone 0xFF is not valid UTF-8, so reading this file as a text source would give a
            // complaint.
            File.WriteAllBytes(Path.Combine(folder, ".DS_Store"), [0xff]);
            if (OperatingSystem.IsWindows())
                continue; // only administrators may make links there
            // The links point to nothing, so opening one would fail. Each has an ending that a
            // source may have, which means that only the dot at the start of the name can tell
            // that it is to be skipped.
            foreach (string ending in (string[])["tsv", "lua", "xml", "json", "node.json", "scene.json"])
                File.CreateSymbolicLink(Path.Combine(folder, $".#new.{ending}"), "nobody@nowhere");
        }
        // These two files have ordinary names and only their folders are hidden, so a check of the
        // file name alone would let them in. The second is no valid JSON and could not be read
        // without a complaint.
        game.Append("lang/.old/all.tsv", "罐\n");
        game.Append("stage/.old/old.node.json", "{{");
        Assert.Empty(game.Pack());

        // This one lies among the packed bundles and not among the sources, and it has to wait for
        // the first Pack.
        File.WriteAllBytes(game.Packed($"{Plan.Bundles}.DS_Store"), [0xff]);
        game.Append("lua/new.lua", "-- Has the sources checked again.");
        Assert.Empty(game.Pack());
    }

    /// <summary>
    /// A file may consist of borrowed acts alone. Elements that the game does not read are named even there.
    /// </summary>
    [Theory]
    [InlineData("AnmType", "")]
    [InlineData("AmnType", "", "act/303.xml:1: the game does not read <AmnType>")]
    [InlineData("AnmType", "<Amn id=\"1\"/>", "act/303.xml:1: the game does not read <Amn>")]
    [InlineData(
        "AnmType",
        "<Amn><Like group=\"302\" acts=\"200\"/></Amn>",
        "act/303.xml:1: the game does not read <Amn>"
    )]
    [InlineData("AnmType", "<Like group=\"302\" acts=\"201\"/>", "act/303.xml: group 302 has no act 201")]
    [InlineData(
        "AnmType",
        "<Like group=\"999\" acts=\"200\"/>",
        "act/303.xml: there is no group 999, of which it takes acts"
    )]
    public void An_act_group_may_consist_of_borrowed_acts_and_its_faults_are_named(
        string root,
        string beside,
        params string[] complaints
    )
    {
        // Each row keeps the borrowed acts 200 and 390 of group 302 and varies the root element or
        // what stands beside them. Elements that the game does not read are named with their line,
        // as in "act/303.xml:1:", while a missing group or act is named with the file alone.
        game.Append("act/303.xml", $"<{root}><Like group=\"302\" acts=\"200,390\"/>{beside}</{root}>");
        // A row without complaints gives an empty array through params, so the same assertion
        // covers the group that is in order.
        Assert.Equal(complaints, game.Pack());
    }

    [Fact]
    public void An_act_of_dying_may_lack_NotifyNPCKill()
    {
        // The replacement closes one act and opens the next: the quoted 390 becomes act 330 with a
        // KillSelf of its own, followed by a new start for act 390, to which the rest of the old
        // act then belongs. In act 200 the same element brings the complaint "KillSelf needs
        // NotifyNPCKill", as a row of the large theory shows.
        game.Replace("act/301.xml", "\"390\"", "\"330\"><SubAct TimeRange=\"0,9\"/><KillSelf/></Anm><Anm id=\"390\"");
        Assert.Empty(game.Pack());
    }

    [Fact]
    public void An_act_may_have_as_many_attack_boxes_as_ClientSettings_allows()
    {
        // Both boxes have the range 4,8, so they count at the same time. With the usual limit of
        // 2, which the complaint about attack boxes in the large theory names, an act can be over
        // the limit.
        game.Replace("act/150.xml", "<Effect ", "<AttackBox TimeRange=\"4,8\"/><AttackBox TimeRange=\"4,8\"/><Effect ");
        // The setting has to be raised in the same case, since the check takes its limit from here
        // and not from a fixed number.
        game.Replace("text/ClientSettings.xml", "<UI ", "<Scene MaxAttackBoxPerPlayer=\"3\"/><UI ");
        Assert.Empty(game.Pack());
    }

    [Fact]
    public void A_projectile_state_may_lack_a_number()
    {
        // Neither the state nor the action that leads to a state has an id. Only a number that is
        // given and does not exist is a fault, as with the id 2 in the large theory.
        game.Replace("text/ShootConf.xml", "<State id=\"1\">", "<State><TimeEnd><Action type=\"state\"/></TimeEnd>");
        Assert.Empty(game.Pack());
    }

    [Fact]
    public void The_face_of_a_hero_may_be_in_an_atlas_of_its_own()
    {
        // Takes the face out of the Item atlas by giving its sprite another name.
        game.Replace("atlas/atlasitem/Item.atlas.json", "hero150", "hat");
        // The copy is made after the renaming, so it too has the sprite under the name hat until
        // the next step.
        game.Append(
            "atlas/atlasfaces/Faces.atlas.json",
            File.ReadAllText(game.PathOf("atlas/atlasitem/Item.atlas.json"))
        );
        // From here on hero150 is found only in the Faces atlas. If the check looked for it in
        // Item alone, it would now complain.
        game.Replace("atlas/atlasfaces/Faces.atlas.json", "hat", "hero150");
        Assert.Empty(game.Pack());
    }

    [Fact]
    public void The_bytes_of_a_picture_are_not_read_as_text()
    {
        File.Copy(game.PathOf("object/Texture/yard.png"), game.PathOf("stage/yard/wall.png"));
        // The picture's bytes now end in a quote and "s/x", which looks like the start of a quoted
        // name. A search for names that went through the bytes of pictures would come upon it.
        game.Append("stage/yard/wall.png", "\"s/x");
        Assert.Empty(game.Pack());
    }

    [Theory]
    [InlineData("act/302.xml")]
    [InlineData("aibt/jug.json")]
    [InlineData("stage/yard/yard.node.json")]
    public void A_missing_file_is_named_once_and_the_checks_go_on(string file)
    {
        // Other files refer to each of these three, so the loss can be noticed in several places
        // and by several checks.
        File.Delete(game.PathOf(file));
        var lines = game.Pack();
        // Just one line may begin with the missing file. Complaints under other files are allowed,
        // since what refers to it may rightly be named too.
        Assert.Single(lines, line => line.StartsWith(file));
        // A check that breaks off reports that it could not go on, and the faults it had yet to
        // find would then be lost.
        Assert.DoesNotContain(lines, line => line.Contains("could not go on"));
    }

    [Theory]
    [InlineData("table/RoleNPC.tsv", "\tactid\t", "\tactld\t", "table/RoleNPC.tsv: there is no column actid")]
    [InlineData(
        "table/SkillDetail.tsv",
        "sHitUstate",
        "sHitUstat",
        "table/SkillDetail.tsv: there is no column sHitUstate"
    )]
    [InlineData(
        "ui/part/row.node.json",
        "ui/part/cell",
        "ui/part/sell",
        "ui/part/row.node.json: there is no ui/part/sell.node.json, which it uses"
    )]
    public void A_misspelt_name_makes_one_complaint(string file, string right, string wrong, string complaint)
    {
        // These three files form a chain: UIList uses row, and row uses cell. A wrong name in row
        // therefore also affects UIList, yet only row may be named.
        game.Append("ui/part/cell.node.json", "{}");
        game.Append("ui/part/row.node.json", """{ "nodes": [ { "name": "A", "use": "ui/part/cell" } ] }""");
        game.Append("ui/UIList.node.json", """{ "name": "UIList", "use": "ui/part/row" }""");
        // Packing before the edit shows that the added files have no fault, so the complaint below
        // can come only from the misspelling.
        Assert.Empty(game.Pack());
        game.Replace(file, right, wrong);
        // A missing column touches each row of its table and a missing part touches whoever uses
        // it, but the cause is named once and what follows from it is left out.
        Assert.Equal([complaint], game.Pack());
    }

    /// <summary>
    /// The faults stand in the ordinal order of their file names, because the sorted complaints are
    /// matched with them one by one. A new entry has to keep that order. The complaints are regular
    /// expressions, since the words of the XML and JSON readers are not fixed here. Three of the
    /// files can no longer be parsed; act/150.xml can, and only names an effect that does not
    /// exist.
    /// </summary>
    [Fact]
    public void A_fault_is_named_at_every_packing_until_it_is_mended()
    {
        (string File, string Right, string Wrong, string Complaint)[] faults =
        [
            ("act/100.xml", "</AnmType>", "<Anm></AnmType>", "act/100.xml: .* Line \\d+, position"),
            ("act/150.xml", "act/slash", "act/slush", "act/150.xml: there is no effect act/slush"),
            ("effect/common/PetTeleport.node.json", "{ ", "{{ ", "effect/common/PetTeleport.node.json: .* Line 1."),
            ("text/ShootConf.xml", "</Shoots>", "</Shot></Shoots>", "text/ShootConf.xml: .* Line \\d+, position"),
        ];
        foreach (var (file, right, wrong, _) in faults)
            game.Replace(file, right, wrong);
        // Nothing changes between the two packings. The second has to give the same four
        // complaints, so a result kept from the first must not hide a fault that is still there.
        for (int packing = 0; packing < 2; packing++)
            Assert.Collection(
                game.Pack().Order(StringComparer.Ordinal),
                [.. faults.Select(fault => (Action<string>)(line => Assert.Matches(fault.Complaint, line)))]
            );
        // Files that cannot be parsed are left out of their bundles.
        Assert.False(IsPacked("conf/act", "100.xml") || IsPacked("effect/common", "PetTeleport.node.json"));
        // The act that only names a missing effect is packed all the same, and so is a sound
        // neighbour of the broken effect: one bad file does not keep back its bundle.
        Assert.True(IsPacked("conf/act", "150.xml") && IsPacked("effect/common", "common_fantan.node.json"));

        // Swapping the two texts undoes each edit.
        foreach (var (file, right, wrong, _) in faults)
            game.Replace(file, wrong, right);
        Assert.Empty(game.Pack());
        // The files left out before have to come back, so the mended sources must lead to new
        // bundles and not just to silence.
        Assert.True(IsPacked("conf/act", "100.xml") && IsPacked("effect/common", "PetTeleport.node.json"));

        // Bundles are zip archives in which a file stands under its name without a folder:
        // act/100.xml is the entry 100.xml of conf/act. A missing entry gives false, but a missing
        // bundle makes OpenRead throw and so fails the test.
        bool IsPacked(string bundle, string file)
        {
            using var files = ZipFile.OpenRead(game.Packed($"{Plan.Bundles}{bundle}.bytes"));
            return files.GetEntry(file) != null;
        }
    }

    /// <summary>
    /// The rows also show what needs no translation, because only one complaint is expected. 魍魉 is
    /// not named in a Lua comment, in the first line of a table or after the "|" of the skill text.
    /// Names between # signs become numbered places in the text to translate: "魑魅#dam#，#cd#" is
    /// looked up as "魑魅{0}，{1}". A place with a format, such as {1:D2}, counts as {1} when a
    /// translation is compared with its original.
    /// </summary>
    [Theory]
    [InlineData("lua/game.lua", "shown = '魑魅' -- '魍魉'", "lua/game.lua: lang/en has no row for \"魑魅\"")]
    [InlineData("ui/New.node.json", "{ \"name\": \"魑魅\" }", "ui/New.node.json: lang/en has no row for \"魑魅\"")]
    [InlineData("table/New.tsv", "魍魉\n魑魅\n", "table/New.tsv: lang/en has no row for \"魑魅\"")]
    [InlineData(
        "table/SkillDetail.tsv",
        "1\t\t\t魑魅#dam#，#cd#|魍魉",
        "table/SkillDetail.tsv: lang/en has no row for \"魑魅{0}，{1}\""
    )]
    [InlineData("lang/en/new.tsv", "罐\tCan", "lang/en/new.tsv:1: \"罐\" is already translated as \"Pot\"")]
    [InlineData(
        "lang/en/new.tsv",
        "来。|坐\tCome. |Sit",
        "lang/en/new.tsv:1: the game puts a space before each \"|\" by itself"
    )]
    [InlineData(
        "lang/en/new.tsv",
        "锅{0}\t{0} pans{1:D2}",
        "lang/en/new.tsv:1: the translation has a {1}, but \"锅{0}\" has none"
    )]
    [InlineData(
        "lang/en/new.tsv",
        "锅{0}\t#username#'s pan",
        "lang/en/new.tsv:1: the translation has a #username#, but \"锅{0}\" has none"
    )]
    public void A_text_needs_exactly_one_well_formed_translation(string file, string text, string complaint)
    {
        game.Append(file, text);
        Assert.Equal(complaint, Assert.Single(game.Pack()));
    }

    /// <summary>
    /// Only the first quoted cell of a table is named, and before all complaints that follow from it.
    /// </summary>
    [Theory]
    [InlineData("\"He said \"\"hi\"\"\"")]
    [InlineData("\"\"\"Hi,\"\" he said.\"")]
    [InlineData("\"304,0.3,1,1\"")]
    [InlineData("\"stage_yard,fade\"")]
    public void The_quotes_of_a_spreadsheet_are_named(string cell)
    {
        // Puts quotes around one cell of a table, while the line below puts them around two cells
        // of a translation file. Both kinds of file are thus covered.
        game.Replace("table/SkillDetail.tsv", "304,1", "\"304,1\"");
        game.Append("lang/en/new.tsv", $"锅\tPan\r\n来\t{cell}\r\n坐\t{cell}\r\n");
        const string Complaint = "is in the quotes of a spreadsheet: save the table without text delimiters";
        // Only the first two lines are compared: the quoted cells are also read with their quotes
        // on, and this may cause further complaints, which have to come later.
        Assert.Equal(
            [$"lang/en/new.tsv:2: column 2 {Complaint}", $"table/SkillDetail.tsv:2: column 30 {Complaint}"],
            game.Pack().Take(2)
        );
    }

    /// <summary>
    /// A spreadsheet that quotes a cell doubles the quotes inside it. In "Yes." "No." the inner
    /// ones are single, so the outer ones belong to the text. He said ""hi"" does not begin with a
    /// quote, and a lone quote has no partner. "Come, sit." and "Halt," have a comma, but unlike
    /// "304,0.3,1,1" above not one with text directly on both sides.
    /// </summary>
    [Theory]
    [InlineData("\"Come, sit.\"")]
    [InlineData("\"Halt,\"")]
    [InlineData("\"Yes.\" \"No.\"")]
    [InlineData("\"Yes,\" he said, \"\"")]
    [InlineData("He said \"\"hi\"\"")]
    [InlineData("\"\"")]
    [InlineData("\"")]
    public void Quotes_that_belong_to_a_text_are_no_fault(string cell)
    {
        // The same cell is tried in three places: as the translation of a text that has quotes
        // itself, beside a translation without quotes, and in an ordinary table.
        game.Append("lang/en/new.tsv", $"“锅”\t{cell}\n");
        game.Append("lang/en/mixed.tsv", $"来\t{cell}\n坐\tSit down, please.\n");
        game.Append("table/Speech.tsv", $"id\ttext\n1\t{cell}\n");
        Assert.Empty(game.Pack());
    }

    [Theory]
    [InlineData("《锅》")]
    [InlineData("‘锅’")]
    public void A_translation_may_have_quotes_where_the_original_has_some(string original)
    {
        // The translation is wholly in quotes, as a quoted cell would be. The marks around the
        // original, of two kinds in the two rows, explain them.
        game.Append("lang/en/new.tsv", $"{original}\t\"Kiln Night\"\n");
        Assert.Empty(game.Pack());
    }

    /// <summary>
    /// An empty list and a 0 are allowed, and so is a space after the comma. Without its comma,
    /// "200110" is read as one number, and that act does not exist.
    /// </summary>
    [Theory]
    [InlineData("200,110")]
    [InlineData("200, 0")]
    [InlineData("")]
    [InlineData("200110", "table/RoleTouch: 150: there is no act 200110 in act/150.xml")]
    [InlineData("110,201", "table/RoleTouch: 150: there is no act 201 in act/150.xml")]
    public void The_acts_of_a_touched_hero_must_exist(string acts, params string[] complaints)
    {
        // The small game's own heroes include 150, so only the last cell can be wrong here.
        game.Append("table/RoleTouch.tsv", $"cls\tx\ty\textx\texty\tdepth\tact\n150\t0\t0\t9\t9\t0\t{acts}\n");
        Assert.Equal(complaints, game.Pack());
        game.Append("table/RoleTouch.tsv", $"199\t0\t0\t9\t9\t0\t{acts}\n");
        // Hero 199 does not exist. His row gives one complaint, and his acts are not checked
        // against anything, so the complaints about 150 stay as they were. The missing hero comes
        // first although his row is the second.
        Assert.Equal(["table/RoleTouch: there is no hero 199", .. complaints], game.Pack());
    }

    /// <summary>
    /// The file is named 150walk. In "Chop 150walk" the second action has that name and plays, so
    /// nothing is wrong. In "Chop Idle" neither has it, so the first plays and Idle would be lost
    /// without a word.
    /// </summary>
    [Theory]
    [InlineData("Chop")]
    [InlineData("Chop 150walk")]
    [InlineData(
        "Chop Idle",
        "player/playerclips150/150walk.glb: only \"Chop\" plays, the first of its 2 actions: give each a file of its own"
    )]
    public void A_clip_file_plays_the_action_of_its_name_or_else_the_first(string actions, params string[] complaints)
    {
        var model = ModelRoot.CreateModel();
        var body = model.UseScene(0).CreateNode("body");
        // Each action gets one channel that moves the node body within a second, so that it has
        // something to play.
        foreach (string name in actions.Split(' '))
            model
                .CreateAnimation(name)
                .CreateTranslationChannel(body, new Dictionary<float, Vector3> { [0] = default, [1] = Vector3.UnitY });
        model.SaveGLB(FileIn("player/playerclips150", "150walk.glb"));
        Assert.Equal(complaints, game.Pack());
    }

    /// <summary>
    /// The clip 150blow has 18 frames. A range may end at 18 itself, so "0,18" is the longest that
    /// fits, and "0,20" is already too long. A single number is allowed as well.
    /// </summary>
    [Theory]
    [InlineData("0,18")]
    [InlineData("17")]
    [InlineData("300,400", "act/150.xml: 200: AnmFrame=\"300,400\", but 150blow has only 18 frames")]
    [InlineData("0,20", "act/150.xml: 200: AnmFrame=\"0,20\", but 150blow has only 18 frames")]
    public void Acts_play_no_frames_that_their_clip_does_not_have(string frames, params string[] complaints)
    {
        // The clip's name is kept and the attribute is put in behind it, so the act changes in
        // nothing but its frames.
        game.Replace("act/150.xml", "\"150blow\"", $"\"150blow\" AnmFrame=\"{frames}\"");
        Assert.Equal(complaints, game.Pack());
    }

    [Fact]
    public void Acts_taken_from_another_group_may_be_longer_than_the_clip()
    {
        game.Replace("act/100.xml", "id=\"110\"><SubAct", "id=\"110\"><SubAct AnmClip=\"100blow\" AnmFrame=\"0,20\"");
        game.Replace("act/150.xml", "<AnmType>", "<AnmType><Like group=\"100\" acts=\"110\"/>");
        // The one complaint is about group 100, which names a clip that does not exist. Group 150
        // borrows act 110 with its frames 0,20 and is not named, though the same range in an act
        // of its own is a fault in the test above.
        Assert.Equal(["act/100.xml: there is no clip 100blow"], game.Pack());
    }

    [Fact]
    public void A_clip_that_moves_no_bone_of_the_model_is_named()
    {
        // Before this the clip has no tracks and so no bone that a model could lack. Now it moves
        // hips/arm, which neither model has yet.
        game.Replace(
            "player/playerclips150/150blow.clip.json",
            "[]",
            """[ { "node": "hips/arm", "set": "pos", "keys": [[0, 0, 1, 0]] } ]"""
        );
        // Whoever takes the group 100 for a while may have other bones.
        game.Replace("act/100.xml", "id=\"120\"><SubAct", "id=\"120\"><SubAct AnmClip=\"150blow\"");
        game.Replace("act/301.xml", "id=\"200\"><SubAct", "id=\"200\"><SubAct AnmClip=\"150blow\"");
        const string Pot = "act/301.xml: model 3010 has none of the bones of 150blow, such as hips/arm";
        const string Ann = "act/150.xml: model 1501 has none of the bones of 150blow, such as hips/arm";
        // The hero's act and the pot's act are named, each with its own model. The act in group
        // 100 uses the same clip and is passed over.
        Assert.Equal([Ann, Pot], game.Pack());

        // Gives the hero's model a node hips with a node arm inside it, which makes up the path
        // hips/arm that the track names.
        game.Replace(
            "player/playermodel1501/1501.node.json",
            "\"components\"",
            """ "nodes": [ { "name": "hips", "nodes": [ { "name": "arm" } ] } ], "components" """
        );
        // Only the hero's complaint goes: the pot's model is judged by its own nodes.
        Assert.Equal([Pot], game.Pack());
    }

    /// <summary>
    /// The clips of group 100 move only hips, which neither the pot nor the hero has. Which acts the pot comes to play
    /// depends on its tables.
    /// </summary>
    [Theory]
    [InlineData("", "", "", "100, 110, 130, 140, 300, 310, 320, 330, 3322, 351")]
    [InlineData("table/RoleNPC.tsv", "\t罐\t", "\t罐\t4", "100, 110, 130, 140, 300, 310, 320, 330, 331")]
    [InlineData("act/301.xml", "id=\"200\"", "id=\"300\"", "100, 110, 130, 140, 310, 320, 330, 3322, 351")]
    [InlineData("table/RoleNPC.tsv", "\tplain", "\tplain\t\t\tnohitfly", "100, 110, 300, 330, 3322, 351")]
    [InlineData("table/RoleNPC.tsv", "\tplain", "\tplain\t\t\tbati,nograb", "100, 110, 330, 3322")]
    [InlineData("table/SceneNPC.tsv", "\t3010", "\t3010\t\t\t\t\t\t\tnohitfly", "100, 110, 300, 330, 3322, 351")]
    [InlineData("table/RoleNPC.tsv", "\n3010\t", "\n3010\tsceneobj")]
    [InlineData("act/301.xml", "<Anm id=\"390\"><SubAct TimeRange=\"0,20\"/><KillSelf TimeRange=\"10,20\"/></Anm>", "")]
    [InlineData("act/301.xml", " AnmClip=\"301hop\"", "")]
    [InlineData("player/playernpc301/3010.node.json", "\"lid\"", "\"lid\" }, { \"name\": \"hips\"")]
    public void Acts_are_named_that_a_fighter_needs_but_that_are_only_there_for_other_bones(
        string file,
        string right,
        string wrong,
        string? needed = null
    )
    {
        const int Dodge = 270; // only heroes dodge
        const string Pot = "player/playernpc301/3010.node.json";
        // Sets the scene for all rows: the shared clip moves hips, which neither model has, and
        // the pot's own clip moves lid, which it is given further down.
        AddClip("100any", "hips");
        AddClip("301hop", "lid");
        foreach (int act in (int[])[Dodge, ActIds.DieAsBoss, ActIds.DieInPlace, ActIds.Carried])
            game.Replace("act/100.xml", "</AnmType>", $"""<Anm id="{act}"><SubAct TimeRange="0,9"/></Anm></AnmType>""");
        // Comes after the loop, so that the acts just added to group 100 get the clip as well. An
        // act without a clip would not show which bones it needs.
        game.Replace("act/100.xml", "<SubAct ", "<SubAct AnmClip=\"100any\" ");
        // The pot's act 200 gets a clip that fits its own model. The row that takes this clip away
        // again expects no complaint about group 301.
        game.Replace("act/301.xml", "\"200\"><SubAct ", "\"200\"><SubAct AnmClip=\"301hop\" ");
        game.Replace(Pot, "\"components\"", """ "nodes": [ { "name": "lid" } ], "components" """);
        // The row's edit has to come last, because some rows look for text that the steps above
        // put in, such as AnmClip="301hop" or "lid". The row with an empty file name leaves the
        // game as it is.
        if (file != "")
            game.Replace(file, right, wrong);

        // The hero's complaint is the same in each row, as no row touches him; 270 stands only in
        // his list. The pot's list follows the edit: once its act 200 has become 300, it has a 300
        // of its own and that number drops out. The word nohitfly removes 130, 140, 310 and 320,
        // whether it stands in RoleNPC or in SceneNPC. Without a list, group 301 must not be named
        // at all.
        string[] complaints =
        [
            Lacking("150", "100, 110, 130, 140, 300, 310, 320, 330, 390, 270, 331", "1501"),
            .. needed == null ? [] : new[] { Lacking("301", needed, "3010") },
        ];
        Assert.Equal(complaints, game.Pack());

        static string Lacking(string group, string acts, string model) =>
            $"act/{group}.xml: needs acts of its own for {acts}: those of group 100 move no bone of model {model}";
    }

    /// <summary>
    /// The first three characters of the name choose the folder, so "301hop" goes to
    /// player/playerclips301. A shorter name would throw.
    /// </summary>
    void AddClip(string name, string node) =>
        File.WriteAllText(
            FileIn($"player/playerclips{name[..3]}", $"{name}.clip.json"),
            $$"""{ "length": 1, "tracks": [ { "node": "{{node}}", "set": "pos", "keys": [[0, 0, 1, 0]] } ] }"""
        );

    /// <summary>Otherwise a check would hold the pictures of all characters at the same time.</summary>
    [Fact]
    public void Of_checked_characters_only_the_clips_and_the_bones_stay_in_memory()
    {
        // Gives the hero's bundle a picture that can be loaded by the name skin and then watched.
        File.Copy(game.PathOf("object/Texture/yard.png"), game.PathOf("player/playermodel1501/skin.png"));
        Assert.Empty(game.Pack());
        using var engine = new Engine(new EngineOptions { Components = [typeof(Client).Assembly] });
        var packed = new Packed();
        // Only a weak reference comes back, which does not itself keep the picture in memory.
        WeakReference skin = Check("player/playermodel1501");
        GC.Collect();
        // The picture was loaded from the very bundle that packed was given. If packed still held
        // the bundle's pictures, this one would have outlived the collection.
        Assert.False(skin.IsAlive);
        // Keeps packed alive until after the check. Without this line the runtime may collect it
        // together with the picture, and the test would pass even if packed did hold on to it.
        GC.KeepAlive(packed);

        // Must not be inlined: the bundle and the picture are then held only by this method's
        // frame, which is gone before the collection. Inlined into the test, they could still be
        // reachable there, and the picture would seem to be kept.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Check(string place)
        {
            string file = game.Packed($"{Plan.Bundles}{place}.bytes");
            Bundle bundle = Bundle.Open(File.ReadAllBytes(file), place)!;
            packed.AddBundle(place, file);
            packed.AddCharacters(place, file, bundle);
            // IsType fails on null, so a picture that was not found cannot pass for one that was
            // collected.
            return new(Assert.IsType<Vorn.Texture>(bundle.Load<Vorn.Texture>("skin")));
        }
    }

    /// <summary>The path of a file in a folder that now exists.</summary>
    string FileIn(string folder, string name) =>
        Path.Combine(Directory.CreateDirectory(game.PathOf(folder)).FullName, name);

    /// <summary>
    /// Only clips that code makes are measured. The small game contains none of them, which is the first complaint.
    /// </summary>
    [Fact]
    public void A_speed_that_does_not_fit_the_steps_of_the_clip_is_named()
    {
        const string Missing = "act/150.xml: there is no clip 100walk";
        // Gives the hero an act of his own that walks with the clip 100walk, to which his speed is
        // then compared.
        game.Replace(
            "act/150.xml",
            "<AnmType>",
            "<AnmType><Anm id=\"110\"><SubAct TimeRange=\"0,20\" AnmClip=\"100walk\"/></Anm>"
        );
        // Raises the hero's speed from 2 to 9, which is too fast for the steps of that clip.
        game.Replace("table/ActBase.tsv", "\n150\tAnn\t\t\t2", "\n150\tAnn\t\t\t9");
        var lines = game.Pack();
        Assert.Equal(2, lines.Count);
        Assert.Equal(Missing, lines[0]);
        // The speed that fits is taken from the complaint and not written down here, so the test
        // does not depend on how the clip is made.
        Match steps = Regex.Match(
            lines[1],
            "^table/ActBase: 150 moves at 9 m/s, but the steps of 100walk make (.+) m/s$"
        );
        Assert.True(steps.Success, lines[1]);

        // Puts the named speed into the table as it was printed. The complaint has to go away
        // then, so the number it gives must be exact enough for whoever copies it.
        game.Replace("table/ActBase.tsv", "\t9", $"\t{steps.Groups[1].Value}");
        Assert.Equal([Missing], game.Pack());
    }
}
