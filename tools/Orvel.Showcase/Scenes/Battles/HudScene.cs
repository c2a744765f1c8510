using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The HUD with much on it at once. The battle is a real one with the game's own scripts, but nobody moves:
/// <see cref="HudHand"/> deals the blows.
/// </summary>
static class HudScene
{
    const int Stage = 1002;
    const int BattleLevel = 3;

    public static void Build()
    {
        new Node("Client").Add<EngineFramework>();
        GameContext.mNetworkManager = null;
        GameContext.mNetControl = null; // there is no server to connect to
        GameTexts.Load();
        foreach (var (type, table) in StandIn.Tables.Load(Path.Combine(Files.Content, "standin")).Files)
            ServerConfigMgr.Instance.SetConfigFromBuffer(type, table);
        PlayerResMgr.Init();
        LoginLoad.InitBaseBundleRes();
        LoginLoad.LoadScript();

        var user = new Entity.User { Id = 7, Name = Google.Protobuf.ByteString.CopyFromUtf8("阿燧") };
        user.Role.Add(new Entity.Role { Id = 1, Cls = Cast.Flint });
        UserSelf.Cur!.SetUser(user);
        var row = SceneConfMgr.Instance.GetSceneConf(Stage)!;
        var lineup = PlayerHeroSkillAssignUtils.EmptyRoleSkillAssignBySceneCate(row.Cate, 0);
        lineup.SetMainRole(0, UserSelf.Cur.lstRoles.FindByID(1));
        PlayerHeroSkillAssignUtils.ApplyHeroSkillAssignToUser(UserSelf.Cur, lineup);

        // Short of the next level: else a choice of gains would cover the screen.
        BattleChapterRun run = GameContext.mClient!.mChapterRun;
        run.mBattleSave = new() { NBattleLvl = BattleLevel, NBattleExp = 40 };
        run.nBattleExpMaxCached = BattleExpConf.Instance.GetExpMaxByLvl(BattleLevel);
        GameContext.curGameMode = new Battle_PVE(new() { mSceneConf = row });
        GameContext.curGameMode.GameModeInit();
        new Node("Hand").Add<HudHand>();
        Scenes.Load("PVE");
    }
}
