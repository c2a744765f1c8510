/*
 * Starts a PVE battle without a server and plays a timed script of blows, heals and banners on its
 * screen. Build fills the config tables, makes a user with one hero, sets up the battle mode and
 * loads the scene. HudHand outlives that load, waits until battle, player and screen exist, and
 * then runs its clock: the beats fire in order, Blow adds a stream of hits, and Begin resets the
 * round. Strike and Heal change health and tell the screen; Cool changes the skill alone.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>The screen of a fight with all that can be on it at once. It is a real fight with the game's own scripts, only nobody moves: a hand that nobody sees deals the blows.</summary>
static class HudScene
{
    const int Stage = 1002;
    const int Flint = 105;

    public static void Build()
    {
        new Node("Client").Add<EngineFramework>();
        GameContext.mNetworkManager = null;
        GameContext.mNetControl = null; // there is no server, and nobody is to wait for one
        GameTexts.Load();
        foreach (var (type, table) in StandIn.Tables.Load(Path.Combine(Files.Content, "standin")).Files)
            ServerConfigMgr.Instance.SetConfigFromBuffer(type, table);
        PlayerResMgr.Init();
        LoginLoad.InitBaseBundleRes();
        LoginLoad.LoadScript();

        var user = new Entity.User { Id = 7, Name = Google.Protobuf.ByteString.CopyFromUtf8("阿燧") };
        user.Role.Add(new Entity.Role { Id = 1, Cls = Flint });
        // The user has to be set before the lineup is made, since role 1 is looked up again in
        // lstRoles below.
        UserSelf.Cur!.SetUser(user);
        // The same row gives the lineup its category and the battle its scene, so the two agree.
        var row = SceneConfMgr.Instance.GetSceneConf(Stage)!;
        var lineup = PlayerHeroSkillAssignUtils.EmptyRoleSkillAssignBySceneCate(row.Cate, 0);
        lineup.SetMainRole(0, UserSelf.Cur.lstRoles.FindByID(1));
        PlayerHeroSkillAssignUtils.ApplyHeroSkillAssignToUser(UserSelf.Cur, lineup);

        GameContext.mClient!.mChapterRun.mBattleSave = new() { NBattleLvl = 3, NBattleExp = 40 };
        GameContext.curGameMode = new Battle_PVE(new() { mSceneConf = row });
        GameContext.curGameMode.GameModeInit();
        new Node("Hand").Add<HudHand>();
        Scenes.Load("PVE");
    }
}

/// <summary>Brings enemies who only stand there, and makes happen what a screen has to show. After a quarter of a minute it begins anew.</summary>
sealed class HudHand : Component
{
    const int Boss = 2090;
    const int Foe = 2010;
    const int Burning = 320;
    const int Gathering = 311;
    const int Attack = 1;
    const int Combo = 2;
    const int Round = 15;

    /// <summary>
    /// Has to stay sorted by time: OnStep walks it with one cursor, and an entry with an earlier
    /// time than the one before it would fire late.
    /// </summary>
    static readonly (float At, Action<HudHand> What)[] beats =
    [
        (0.1f, hand => hand.Screen.mProcessTipText?.ShowText("清掉第一波", "8/11", 1)),
        (0.4f, hand => hand.hero.mUstateMgr?.AddUstate(Burning, 6, 0, 3, null, null)),
        (1.0f, hand => hand.Cool(Combo, 6.4f)),
        (1.2f, hand => hand.Cool(Combo + 1, 0.9f)),
        (1.5f, hand => hand.Strike(hand.boss, hand.hero, 164, 0)),
        (2.0f, hand => hand.Heal(85)),
        (2.2f, hand => hand.Strike(hand.boss, hand.hero, 540, 0)),
        (4.5f, hand => hand.Screen.mUIBattleEff?.ShowComboKill(3)),
        (5.0f, hand => hand.Screen.ShowStartEffect()),
        (7.5f, hand => hand.Screen.ShowUISkillEffect(new("Type=Ultra;Cls=105i"))),
        (9.0f, hand => hand.Screen.ShowClearEffect()),
        (11.5f, hand => hand.Screen.ShowBossDetailUI($"idx={Boss}i")),
    ];

    PlayerObj hero = null!;
    PlayerObj boss = null!;
    PlayerObj[] foes = [];
    float time;
    float nextBlow;
    int next;

    UIBattle Screen => Battle.UI!;

    /// <summary>
    /// The node is made before the scene is loaded and has to survive that change.
    /// </summary>
    protected override void OnCreated() => Node.Persist();

    protected override void OnStep()
    {
        GameContext.mNetPackSessionMgr?.Clear(); // nobody answers
        // Until fight, player and screen are there the clock stands still, so no beat is lost
        // during loading. Screen relies on this check.
        if (Battle.Cur is not { } fight || fight.GetSelfPlayer() is not { } self || Battle.UI == null)
            return;

        if (hero != self)
            Begin(fight, self);

        time += Clock.Delta;
        // A loop and not a single test, so that after a long frame several beats can catch up.
        for (; next < beats.Length && time >= beats[next].At; next++)
            beats[next].What(this);
        if (time is > 1 and < 5 && time > nextBlow)
            Blow();
        if (time > Round)
            Begin(fight, self);
    }

    void Begin(Battle fight, PlayerObj self)
    {
        hero = self;
        time = 0;
        next = 0;
        nextBlow = 0;
        Engine.Destroy(fight.mGameScene?.mBC);
        hero.mAttr!.OverrideBattleAttr(new() { hp = 1260, lvl = 12 });
        hero.SetSP(64, 0);
        // The enemies are spawned once; later rounds reuse them, and the boss gets his health back
        // below.
        if (foes.Length == 0)
        {
            var at = hero.GetPos();
            boss = Bring(fight, Boss, at + new Vector3(3.4f, 0, 0.6f), 9400);
            foes =
            [
                Bring(fight, Foe, at + new Vector3(-2.6f, 0, 1.2f), 300),
                Bring(fight, Foe, at + new Vector3(1.6f, 0, -1.6f), 300),
            ];
        }
        boss.SetHPToMax();
    }

    static PlayerObj Bring(Battle fight, int kind, Vector3 at, int life)
    {
        var made = fight.SpawnNPC(kind, 1, 6, at, 0, null)!;
        made.mAttr!.OverrideBattleAttr(new() { hp = life, lvl = 6 });
        made.SetFaceForce(270);
        made.StopAI();
        return made;
    }

    void Cool(int slot, float seconds)
    {
        if (hero.mBattleSkills?.GetChainByIndex(slot) is not { } chain)
            return;

        chain.SetChainCoolDown(seconds);
        chain.SetStatus((int)PlayerSkillChain.eChainStatus.cd);
    }

    void Heal(float life)
    {
        hero.SetHP(hero.GetHP() + life);
        Screen.ShowHeal(hero, life);
    }

    void Blow()
    {
        nextBlow = time + 0.16f;
        // Varies the blows by tenths of a second: at 1.05 s kind is 3, so the first foe takes 87;
        // at 2.15 s it is 0, a critical 486 on the boss.
        int kind = (int)(time * 10) % 7;
        Strike(
            hero,
            kind == 3 ? foes[0] : boss,
            kind == 0 ? 486 : 48 + kind * 13,
            kind == 0 ? (int)eBattlePlayerDamageType.critical : 0
        );
    }

    void Strike(PlayerObj attacker, PlayerObj target, float damage, int type)
    {
        var hit = new PlayerHitResult
        {
            plAttacker = attacker,
            plTarget = target,
            fDamage = damage,
            eDamageType = type,
            vHitPos = target.GetBeHitPos(),
            eDamageModifyType = type != 0 ? 2 : 0,
        };
        // Health stops at 1, so that these blows kill nobody and the round can repeat. The screen
        // still gets the full damage.
        target.SetHP(MathF.Max(target.GetHP() - damage, 1));
        Screen.ShowHitResult(hit);
        if (attacker == hero)
            hero.mBattleUser?.mPlayerCombo.ProcPlayerCombo(hit);
    }
}
