/*
 * Sets up a battle inside the PVE scene and offers what a small scene needs to run it. Open loads
 * texts and resources, starts the scene load and, once the scene is there, builds the battle and
 * hands it to the callback. SpawnHero and Step work on that battle: the first puts a player into
 * it, the second moves it on by one frame.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>The game's own scene of a fight with a stage in it, but without the stage's rules.</summary>
static class FightStage
{
    const string Name = "PVE";

    public static void Open(string stage, Action<Battle> begin)
    {
        GameTexts.Load();
        EffectResourceMgr.Instance.LoadBaseBundle(BundleUtils.BundleFromFile("effect/effbase.bytes", false)!);
        PlayerResMgr.Init();
        // Subscribed before the load starts, so that the event cannot be missed. Place takes
        // itself off again, or a later load of the scene would build a second battle.
        Scenes.Loaded += Place;
        Scenes.Load(Name);

        void Place(string scene)
        {
            if (scene != Name)
                return;

            Scenes.Loaded -= Place;
            var fight = new Battle(null);
            GameContext.curGameMode = fight;
            fight.GameModeInit();
            fight._EnsurePubEffectRoot();
            fight.mGameScene!.InitSceneRoots();
            fight.mGameScene.BuildSceneModelByResName(stage);
            fight.mGameScene.mSections = fight.mGameScene.mModelRoot!.Node.Below<SceneSections>();
            fight.mGameScene.InitMainCamera();
            fight.mGameScene.CreatePostEffectMgr();
            begin(fight);
        }
    }

    /// <summary>A hero of level 1 whom the player steers.</summary>
    public static PlayerObj SpawnHero(Battle fight, int cls)
    {
        var role = new GameRole(new Entity.Role { Id = 1, Cls = cls });
        role.SetMainAttr(
            new RoleBattleAttr
            {
                lvl = 1,
                hp = 1000,
                atk = 100,
                def = 10,
            }
        );
        var own = fight.mPlayerManager!.SpawnPlayerMajor(role, fight)!;
        own.Build();
        own.SetTeam(Teams.Own);
        fight.mBattleUserSelf.AddPlayer(own.mPlayerObj!);
        fight.SetPlayerSelf(own.mPlayerObj);
        return own.mPlayerObj!;
    }

    /// <summary>What the fight does in a frame, but for the rules.</summary>
    public static void Step(Battle fight)
    {
        float dt = Clock.Delta;
        fight.mSlowMotion.Update(dt);
        // The frame time goes in first, as the two updates below take their deltas from
        // mModeTiming. Shake and sound get the plain frame time.
        fight.mModeTiming.SetEngineTimeUpdateDefault(dt);
        fight._DoUpdateLogicFrame(fight.mModeTiming.LogicDeltaTime);
        fight._DoUpdateVisualFrame(fight.mModeTiming.VisualDeltaTime);
        fight.mGameScene!.VisualFrameUpdate();
        CamShakeMgr.Instance.fShakeCurTime += dt;
        GameAudioMgr.Instance.DoUpdate(dt);
    }
}
