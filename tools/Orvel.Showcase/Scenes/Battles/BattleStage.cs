using Vorn;

namespace Orvel.Showcase;

/// <summary>The game's own scene of a battle with a stage in it, but without the stage's rules.</summary>
static class BattleStage
{
    const string Name = "PVE";
    const string Stage = "kilnyard/kilnyard";

    /// <summary>
    /// Loads the scene with Kiln Yard in it, and then calls <paramref name="begin"/> with the battle.
    /// </summary>
    public static void Open(Action<Battle> begin)
    {
        GameTexts.Load();
        EffectResourceMgr.Instance.LoadBaseBundle(BundleUtils.BundleFromFile("effect/effbase.bytes", false)!);
        PlayerResMgr.Init();
        Scenes.Loaded += Place;
        Scenes.Load(Name);

        void Place(string scene)
        {
            if (scene != Name)
                return;

            Scenes.Loaded -= Place;
            var battle = new Battle(null);
            GameContext.curGameMode = battle;
            battle.GameModeInit();
            battle._EnsurePubEffectRoot();
            battle.mGameScene!.InitSceneRoots();
            battle.mGameScene.BuildSceneModelByResName(Stage);
            battle.mGameScene.mSections = battle.mGameScene.mModelRoot!.Node.Below<SceneSections>();
            battle.mGameScene.InitMainCamera();
            battle.mGameScene.CreatePostEffectMgr();
            begin(battle);
        }
    }

    /// <summary>Sets how many blows each kind of enemy takes, in place of the server's table.</summary>
    public static void SetStrengths(params (int Kind, int Blows)[] enemies)
    {
        var table = new Config.RoleAttrCalc();
        foreach (var (kind, blows) in enemies)
            table.Item.Add(
                new Config.RoleAttrCalc.Types.Item
                {
                    Idx = kind,
                    Lvl = 1,
                    BehitkillC = blows,
                    KillplayerC = 30,
                }
            );
        NPCRoleConf.Instance.SetRoleAttrCalc(table);
    }

    /// <summary>Brings in the player's hero, runs the battle, and has the camera follow him.</summary>
    public static PlayerObj Begin(Battle battle, int heroClass)
    {
        var role = new GameRole(new Entity.Role { Id = 1, Cls = heroClass });
        role.SetMainAttr(
            new RoleBattleAttr
            {
                lvl = 1,
                hp = 1000,
                atk = 100,
                def = 10,
            }
        );
        var player = battle.mPlayerManager!.SpawnPlayerMajor(role, battle)!;
        player.Build();
        player.SetTeam(Teams.Own);
        PlayerObj hero = player.mPlayerObj!;
        battle.mBattleUserSelf.AddPlayer(hero);
        battle.SetPlayerSelf(hero);
        battle.mState = (int)Battle.State.run;
        ((BattleScene)battle.mGameScene!).SetMainCamToMainPlayer(hero);
        return hero;
    }

    /// <summary>Updates the battle for a frame, but not the stage's rules.</summary>
    public static void Step(Battle battle)
    {
        float dt = Clock.Delta;
        battle.mSlowMotion.Update(dt);
        battle.mModeTiming.SetEngineTimeUpdateDefault(dt);
        battle._DoUpdateLogicFrame(battle.mModeTiming.LogicDeltaTime);
        battle._DoUpdateVisualFrame(battle.mModeTiming.VisualDeltaTime);
        battle.mGameScene!.VisualFrameUpdate();
        CamShakeMgr.Instance.fShakeCurTime += dt;
        GameAudioMgr.Instance.DoUpdate(dt);
    }
}
