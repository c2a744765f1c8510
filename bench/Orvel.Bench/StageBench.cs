/*
 * Times the parts of a real fight, then box collision by itself. Run opens one battle, adds a hero
 * and lets the cases work on it in turn; they share the engine, the battle and the crowd of
 * enemies, so their order matters. Steps grows the crowd to 100, Pictures cuts it to 40, Arrivals
 * clears and refills it, and Ways puts walls into the stage at the end. Boxes needs none of this
 * and makes its own engine once the static state is reset.
 */
using System.Diagnostics;

namespace Orvel.Bench;

/// <summary>
/// A stage of the sample game full of enemies: their logic, drawing, spawning and pathfinding. Then the collision of
/// boxes, without a stage.
/// </summary>
[System.Diagnostics.CodeAnalysis.SuppressMessage("Design", "CA1001", Justification = "Each case disposes its engine.")]
sealed class StageBench : IBenchCases
{
    const int Footman = 2010;
    const int Flint = 105;
    const int Own = 1;
    const int Enemies = 2;
    const float Frame = 1f / 60;
    const string Content = "build/content";

    /// <summary>
    /// The living enemies in the order of their arrival. Fill and Empty keep it in step with the
    /// battle, and the index also decides where an enemy appears.
    /// </summary>
    readonly List<Player> crowd = [];
    Engine engine = null!;
    Battle fight = null!;

    public void Run(Bench bench)
    {
        if (!Names.Any(bench.Wants))
            return;

        if (FindContent() is not { } content)
        {
            Console.Error.WriteLine("The benches of a stage need the game's content, which ./play makes.");
            return;
        }
        using (
            engine = new Engine(
                new EngineOptions
                {
                    AppName = "Orvel",
                    Content = content,
                    Components = [typeof(Client).Assembly],
                    Layers = GameEngine.LayerNames,
                }
            )
        )
        {
            Open();
            Hero();
            Steps(bench);
            Pictures(bench);
            Arrivals(bench);
            Ways(bench);
        }
        // The game keeps much of its state in statics, which outlive the engine. They are reset
        // here so that the boxes do not meet the stage's leftovers.
        StaticState.ResetAll();
        Boxes(bench);
        StaticState.ResetAll();
    }

    /// <summary>
    /// Has to match the names that the cases pass to the bench, including those put together from a
    /// count. Run returns early if the filter wants none of these, so a case missing here could not
    /// be run alone.
    /// </summary>
    static readonly string[] Names =
    [
        "logic step with 10 characters",
        "logic step with 40 characters",
        "logic step with 100 characters",
        "40 skinned characters posed and drawn",
        "20 characters spawned in one frame",
        "path that is found",
        "path that does not exist",
        "collision of 20 boxes",
        "collision of 100 boxes",
        "collision of 300 boxes",
    ];

    static string? FindContent()
    {
        // Climbs from the program's own folder towards the root and takes the first folder that
        // holds the content, so the working directory does not matter.
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, Content)))
                return Path.Combine(folder.FullName, Content);
        return null;
    }

    /// <summary>Starts a fight in a real stage of the game, but without the stage's rules.</summary>
    void Open()
    {
        LogMgr.nLogOutType = LogMgr.LOGTARG_NONE;
        LogMgr.nFilter = 0;
        ConfigMgr.Instance.LoadAssetBundle(Texts("text"));
        ConfTableMgr.Instance.LoadAssetBundle(Texts("table"));
        ConfAMgr.Instance.LoadAssetBundle(Texts("act"));
        EffectResourceMgr.Instance.LoadBaseBundle(BundleUtils.BundleFromFile("effect/effbase.bytes", false)!);
        PlayerResMgr.Init();
        var kinds = new Config.RoleAttrCalc();
        // Fill spawns its enemies with attr = Footman, the same number as this entry's Idx.
        kinds.Item.Add(
            new Config.RoleAttrCalc.Types.Item
            {
                Idx = Footman,
                Lvl = 1,
                BehitkillC = 9999,
                KillplayerC = 30,
            }
        );
        NPCRoleConf.Instance.SetRoleAttrCalc(kinds);
        Scenes.Load("PVE");
        engine.Step(Frame);

        // The battle is made current before it is initialised, so code that goes through
        // GameContext finds the same one as this class.
        GameContext.curGameMode = fight = new Battle(null);
        fight.GameModeInit();
        fight._EnsurePubEffectRoot();
        fight.mGameScene!.InitSceneRoots();
        fight.mGameScene.BuildSceneModelByResName("kilnyard/kilnyard");
        // The sections are searched below the model's root, so the model has to be built first.
        fight.mGameScene.mSections = fight.mGameScene.mModelRoot!.Node.Below<SceneSections>();
        fight.mGameScene.InitMainCamera();
        fight.mState = (int)Battle.State.run;
    }

    static Bundle Texts(string folder) => BundleUtils.BundleFromFile($"conf/{folder}.bytes", false)!;

    /// <summary>Adds a hero for the enemies to attack.</summary>
    void Hero()
    {
        var role = new GameRole(new Entity.Role { Id = 1, Cls = Flint });
        // With a billion hp the hero outlasts thousands of steps under attack. If it died, the
        // enemies would have nobody to fight and the later cases would time something else.
        role.SetMainAttr(
            new RoleBattleAttr
            {
                lvl = 1,
                hp = 1_000_000_000,
                atk = 100,
                def = 10,
            }
        );
        var hero = fight.mPlayerManager!.SpawnPlayerMajor(role, fight)!;
        hero.Build();
        hero.SetTeam(Own);
        fight.mBattleUserSelf.AddPlayer(hero.mPlayerObj!);
        fight.SetPlayerSelf(hero.mPlayerObj);
    }

    /// <summary>Adds enemies until there are this many. They think, walk and strike.</summary>
    void Fill(int count)
    {
        // The count is a total, not an addition: Fill(40) after Fill(10) adds 30. Enemies stand in
        // rows of 20, so number 45 is in column 5 of row 2, at x = -8 and z = -0.4.
        for (int at = crowd.Count; at < count; at++)
        {
            var enemy = fight.SpawnNPCAndSend(
                new() { npcidx = Footman, attr = Footman },
                1,
                0,
                new(at % 20 * 1.6f - 16, 0, at / 20 * 1.3f - 3),
                90
            )!;
            enemy.SetTeam(Enemies);
            ((NPCObj)enemy.mPlayerObj!).NPCInitDefaultAI();
            crowd.Add(enemy);
        }
    }

    /// <summary>
    /// Keeps the first enemies and removes the rest, then runs a frame with the smaller crowd.
    /// There must be at least that many in the crowd, or RemoveRange throws.
    /// </summary>
    void Empty(int from)
    {
        for (int i = crowd.Count - 1; i >= from; i--)
            fight.mPlayerManager!.RemovePlayerAndRelease(crowd[i].lID, true);
        crowd.RemoveRange(from, crowd.Count - from);
        engine.Step(Frame);
    }

    /// <summary>
    /// Advances the battle's timing and then one logic frame. The engine itself does not step, so a
    /// frame's drawing stays out of the time.
    /// </summary>
    void Step()
    {
        fight.mModeTiming.SetEngineTimeUpdateDefault(Frame);
        fight._DoUpdateLogicFrame(Frame);
    }

    static void Ray() => Physics.Ray(new(0.3f, 5, 0.2f), -Vector3.UnitY, 20, -1, out _);

    void Steps(Bench bench)
    {
        // The counts must rise, since Fill only adds. This loop also runs when its cases are not
        // wanted, so Pictures can rely on 100 enemies.
        foreach (int count in (int[])[10, 40, 100])
        {
            Fill(count);
            // 600 steps of a sixtieth are ten seconds of the fight.
            for (int i = 0; i < 600; i++)
                Step(); // by then all enemies have come in, and the lists no longer grow
            bench.Measure($"logic step with {count} characters", Step, "one ray", Ray);
        }
    }

    void Pictures(Bench bench)
    {
        Empty(40);
        bench.Measure("40 skinned characters posed and drawn", () => engine.Step(Frame), "one ray", Ray);
    }

    void Arrivals(Bench bench)
    {
        const int group = 20;
        if (!bench.Wants("20 characters spawned in one frame"))
            return;

        // Timed by hand, because the crowd has to be emptied before each round without that being
        // counted. The median of nine rounds keeps one slow round from spoiling the result.
        double[] micros = new double[9];
        for (int i = 0; i < micros.Length; i++)
        {
            Empty(0);
            long start = Stopwatch.GetTimestamp();
            Fill(group);
            micros[i] = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        Array.Sort(micros);
        double middle = micros[micros.Length / 2];
        // A frame at 60 a second is about 16,667 microseconds, so a median of 5,000 is reported as
        // 0.3 of a frame.
        bench.Add("20 characters spawned in one frame", middle, middle / (Frame * 1e6), "a frame at 60 a second");
    }

    void Ways(Bench bench)
    {
        Vector2 from = new(-16, -3),
            to = new(10, 0);
        var open = new GameScenePathFinderProvider(fight);
        // Has to be measured before the walls go up around the same destination.
        bench.Measure("path that is found", () => open.FindPath(from, to, 0), "one ray", Ray);

        // Four walls enclose the destination: the search has to look everywhere else before it gives up.
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-2, 0), (2, 0), (0, -2), (0, 2)])
            new Node("wall") { Position = new(to.X + x, 1.5f, to.Y + z), Layer = Layers.Number("Ground") }
                .Add<BoxSolid>()!
                .Size = x == 0 ? new(5, 3, 1) : new(1, 3, 5);
        engine.Step(Frame);
        // A new provider, made after the walls have had a frame, carries nothing over from the
        // open stage. The check below makes sure that the case really times a failed search.
        var closed = new GameScenePathFinderProvider(fight);
        if (closed.FindPath(from, to, 0).bSucc)
            throw new InvalidOperationException("the walls have a gap");

        bench.Measure("path that does not exist", () => closed.FindPath(from, to, 0), "one ray", Ray);
    }

    /// <summary>One box in five looks for contacts, as attack boxes do. Each box touches a few others.</summary>
    static void Boxes(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        foreach (int count in (int[])[20, 100, 300])
        {
            // The boxes are not handed a manager, so it is put into the current battle before they
            // are set up. A new one for each count keeps the earlier boxes out of the update.
            var manager = new CColliderManager();
            GameContext.curGameMode = new Battle(null) { mAttackCollision = manager };
            for (int i = 0; i < count; i++)
            {
                // Boxes one unit wide stand 0.9 apart in rows of 20, so neighbours overlap by 0.1.
                // A box inside the grid touches the eight around it.
                var box = new Node("box") { Position = new(i % 20 * 0.9f, 0, i / 20 * 0.9f) }.Add<GameColliderBox>()!;
                box.SetBounds(-0.5f, 0, -0.5f, 0.5f, 2, 0.5f);
                box.DoInit(new() { bIsActiveCollider = i % 5 == 0, compOwner = box });
                box.SetEnabled(true);
            }
            bench.Measure($"collision of {count} boxes", manager.Update, "one ray", Ray);
        }
    }
}
