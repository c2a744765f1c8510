/*
 * Writes a tiny game into content files, bundles and configuration tables, then loads it and opens
 * a game mode with a floor, so that tests can build heroes from known data. A derived class may
 * pass further tables through the constructor. Hero builds a character, gives him an input and
 * lets him settle; Step advances first the character and then the engine by the same time, and
 * Steer turns him. The names of the model, the clips and their bundles contain the class number
 * 105, so these have to change together.
 */
using System.IO.Compression;

namespace Orvel.Tests;

/// <summary>
/// A test fixture: a floor, an active game mode, and heroes built from the small model, clips and acts below.
/// </summary>
public abstract class Arena : CleanState
{
    /// <summary>
    /// Fifty steps make a second, which is also the rate of the clip, so one step is one frame of
    /// an act.
    /// </summary>
    protected const float Frame = 0.02f;
    protected const int HeroClass = 105;

    const string PlayerTemplate = """
        { "name": "Player",
          "components": [ { "type": "CapsuleMover" }, { "type": "PlayerCharCtrl" } ],
          "nodes": [
            { "name": "v", "nodes": [
              { "name": "shadow", "components": [ { "type": "PlayerShadow" } ] },
              { "name": "EfManager", "components": [ { "type": "PlayerEffectMgr" }, { "type": "PlayerGhostMgr" } ] } ] },
            { "name": "AttBoxM", "components": [ { "type": "PlayerAttackBoxMgr" } ] } ] }
        """;

    /// <summary>
    /// Values that begin with @ name a node by its path below the model's root, so renaming Bip001
    /// or Chest means changing them too.
    /// </summary>
    const string Model = """
        { "name": "1051",
          "components": [ { "type": "PlayerModelInfo", "fRoleHeight": 1.8, "fRoleRadius": 0.3, "trSkeletonRoot": "@Bip001", "trHitEffect": "@Bip001/Chest" } ],
          "nodes": [ { "name": "Bip001", "nodes": [
            { "name": "Chest", "pos": [0, 1.2, 0] },
            { "name": "Head", "pos": [0, 1.6, 0], "components": [ { "type": "ModelTagPoint", "sName": "Head" } ] } ] } ] }
        """;

    // Each act plays the clip that is named after it.
    static readonly (int Id, string Clip, string More)[] acts =
    [
        (100, "stand", """TimeRange="0,50" AnmLoop="1" """),
        (110, "walk", """TimeRange="0,40" AnmLoop="1" """),
        (120, "run", """TimeRange="0,30" AnmLoop="1" """),
        (130, "lie", """TimeRange="0,20" IsLie="1" """),
        (140, "getup", """TimeRange="0,20" """),
        (150, "born", """TimeRange="0,10" """),
        (170, "fall", """TimeRange="0,20" MoveMode="fall" StopOnEnd="0" StopOnGround="1" """),
        (200, "punch", """TimeRange="0,30" """),
        (300, "ouch", """TimeRange="0,15" """),
        (
            310,
            "thrown",
            """TimeRange="0,5" MoveMode="fall" /><SubAct id="1" AnmClip="105thrown" TimeRange="5,20" MoveMode="fall" StopOnEnd="0" StopOnGroundAndFall="1" """
        ),
        (330, "die", """TimeRange="0,10" """),
        (334, "die", """TimeRange="0,10" """),
        (390, "dead", """TimeRange="0,10" """),
    ];

    protected readonly GameMode mode;

    /// <param name="texts">Further configuration texts.</param>
    protected Arena(params (string Name, string Text)[] texts)
    {
        Write("Prefab/Player/Player.node.json", PlayerTemplate);
        Write(
            "Prefab/Player/PlayerGUI.node.json",
            """{ "name": "PlayerGUI", "nodes": [ { "name": "Ef", "components": [ { "type": "PlayerEffectMgr" } ] } ] }"""
        );
        Write(
            "Prefab/Player/Weapon.node.json",
            """{ "name": "Weapon", "components": [ { "type": "CapsuleMover" }, { "type": "WeaponCharCtrl" }, { "type": "WeaponObj" } ] }"""
        );
        Write(
            "Prefab/Battle/Shoot.node.json",
            """{ "name": "Shoot", "components": [ { "type": "ShootObj" }, { "type": "ShootAttackBoxMgr" } ] }"""
        );
        Write(
            "Prefab/Player/PickItem.node.json",
            """{ "name": "PickItem", "components": [ { "type": "PickableUsableItemObj" } ] }"""
        );
        Write(
            "spark.node.json",
            """{ "name": "spark", "components": [ { "type": "EfHitBase", "fLifeSpan": 0.5, "fReducableTime": 0.2 } ] }"""
        );
        WriteBundle("playermodel1051", ("1051.node.json", Model));
        // Acts 330 and 334 both play "die", so Distinct keeps the bundle from getting two entries
        // of one name. The clips share one content and differ in name alone.
        WriteBundle(
            "playerclips105",
            [.. acts.Select(act => act.Clip).Distinct().Select(clip => ($"105{clip}.clip.json", Clip))]
        );
        WriteBundle("playeranm105", ("105.node.json", Curves()));
        // The ActBase row gives the class a walking speed of 4, on which FrameRateTests counts.
        FillConfig([
            ("100", Acts()),
            ("ActBase", $"cls\tname\tradius\taudio\twalk\trun\n{HeroClass}\tFlint\t2.5\touch\t4\t6"),
            .. texts,
        ]);

        // The files, bundles and tables above have to be in place before heroes are built from
        // them. The mode is also made the current one, because Hero takes it from GameContext.
        PlayerResMgr.Init();
        GameContext.curGameMode = mode = new GameMode(null);
        mode.mGameScene = new GameScene(null);
        // A box one unit high with its centre at -0.5 has its top at 0. It reaches 30 units to
        // each side.
        Ground(new(0, -0.5f, 0), new(60, 1, 60));
    }

    /// <summary>
    /// The chest turns from 0 to 50 in one second of 50 frames, which is one unit a frame.
    /// </summary>
    const string Clip =
        """{ "length": 1, "rate": 50, "end": "Loop", "tracks": [ { "node": "Bip001/Chest", "set": "euler", "keys": [[0, 0, 0, 0], [1, 50, 0, 0]] } ] }""";

    /// <summary>
    /// More is put inside the tag of a SubAct that is closed here. The act "thrown" makes use of
    /// this: its text closes the first SubAct itself and opens a second, which the closing mark
    /// from here then ends.
    /// </summary>
    static string Acts() =>
        $"<AnmType>{string.Concat(acts.Select(act => $"""<Anm id="{act.Id}"><SubAct id="0" AnmClip="105{act.Clip}" {act.More}/></Anm>"""))}</AnmType>";

    /// <summary>Only the punch carries its character forward, two units in 30 frames.</summary>
    static string Curves()
    {
        // Gives 31 points, for frames 0 to 30 inclusive, to match nFrameCount. With a length of 2,
        // frame 15 lies at 1 and frame 30 at 2; with 0 the points stay at the origin.
        string Way(float length) =>
            string.Join(',', Enumerable.Range(0, 31).Select(frame => $"[0,0,{length * frame / 30}]"));
        // With two dollar signs a single brace is plain JSON and a double one encloses a value.
        return $$"""
            { "name": "105", "components": [ { "type": "PlayerRootMotionConf", "nGroupIdx": 105, "arMotionCurves": [
              {{string.Join(',', acts.Select(act => act.Clip).Distinct().Select(clip =>
                  $$"""{ "name": "105{{clip}}", "nFrameCount": 31, "arMo": [{{Way(clip == "punch" ? 2 : 0)}}], "arSk": [{{Way(clip == "punch" ? 2 : 0)}}] }"""))}} ] } ] }
            """;
    }

    static void Write(string file, string text) =>
        Files.Write(Path.Combine(Files.Content, file), System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// Stores the packed entries in the local cache under the bundle's own path. Derived classes
    /// can add bundles in the same way.
    /// </summary>
    protected static void WriteBundle(string name, params (string Name, string Text)[] entries) =>
        LocalFileUtils.CacheFileLocal($"/player/{name}.bytes", Pack(entries));

    static byte[] Pack((string Name, string Text)[] entries)
    {
        // The archive writes its directory when it is disposed, so its block must end before
        // ToArray. An archive in Create mode also allows one open entry at a time, which is why a
        // writer is closed before the next entry starts.
        using var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (entry, text) in entries)
                using (var writer = new StreamWriter(zip.CreateEntry(entry).Open()))
                    writer.Write(text);
        return file.ToArray();
    }

    protected static BoxSolid Ground(Vector3 center, Vector3 size, Vector3 euler = default)
    {
        // The solid is returned so that a test can put it into a MoveHit or add components to its
        // node.
        var solid = new Node("ground")
        {
            Position = center,
            Euler = euler,
            Layer = Layers.Number("Ground"),
        }.Add<BoxSolid>()!;
        solid.Size = size;
        return solid;
    }

    protected static GameRole Role(long id, int cls = HeroClass)
    {
        var role = new GameRole(new Entity.Role { Id = id, Cls = cls });
        role.SetMainAttr(
            new()
            {
                lvl = 5,
                hp = 100,
                atk = 10,
            }
        );
        return role;
    }

    /// <summary>A controller that throws in its first steps.</summary>
    protected sealed class FaultyInput(PlayerObj player, int failures) : PlayerInput(player)
    {
        /// <summary>
        /// Counts the steps that throw as well, so a test can see whether updates went on after a
        /// failure.
        /// </summary>
        public int Steps;

        public override void DoUpdate(float tm)
        {
            // The count goes up first: with failures at 2, steps 1 and 2 throw and step 3 passes.
            if (++Steps <= failures)
                throw new InvalidOperationException("broken");
        }
    }

    /// <summary>
    /// A hero of the current mode who stands on the floor and listens to a controller without buttons.
    /// </summary>
    protected PlayerObj Hero(long id = 1, Vector3 at = default)
    {
        // The start position is set before Build, and the input after it, since the character
        // object is there only then. The 20 steps give him 0.4 seconds to come to rest.
        var hero = new PlayerMajor(Role(id), GameContext.curGameMode) { vInitPos = at };
        hero.Build();
        hero.mPlayerObj!.mInput = new PlayerInput(hero.mPlayerObj);
        Step(hero.mPlayerObj, 20);
        return hero.mPlayerObj;
    }

    /// <summary>Gives a character acts that override the arena's.</summary>
    protected static void OwnActs(PlayerObj character, string acts)
    {
        // The acts are given without the enclosing AnmType tag. They become the character's weapon
        // group, so an act that is missing there still comes from the arena.
        FillConfig(("105", $"<AnmType>{acts}</AnmType>"));
        character.mStateMgr!.mActConfGroupWeapon = PlayerActConfMgr.Instance.PreloadActConf("105", true);
    }

    protected void Step(PlayerObj character, int frames)
    {
        for (int i = 0; i < frames; i++)
        {
            character.OnUpdate(Frame);
            engine.Step(Frame);
        }
    }

    /// <summary>
    /// Needs a character with an input. The direction holds until the next call, so he has to be
    /// steered to 0, 0 to stop.
    /// </summary>
    protected static void Steer(PlayerObj character, float x, float z) =>
        (character.mInput!.mfDirXOuter, character.mInput.mfDirZOuter) = (x, z);
}
