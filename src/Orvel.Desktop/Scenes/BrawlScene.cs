/*
 * Sets up a fight from the game's own tables without loading a stage's rules, then lets a
 * component on the camera's node run it. Build loads the texts and tables first, since the roles,
 * the stage and the hero are made from them, and hands the fight and the hero to Brawl. In each
 * step Brawl reads the keys, sends an enemy if there is room and advances the fight's logic before
 * its visuals. The late step then moves the camera after the hero.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Desktop;

/// <summary>A hero among enemies, without a stage's rules: they come, circle, strike and fall, and others follow. W, A, S and D and J, U, I, O take the hero over.</summary>
static class BrawlScene
{
    const int Flint = 105, Level = 1, Own = 1;

    public static void Build()
    {
        ConfigMgr.Instance.LoadAssetBundle(HeroScene.Texts("text"));
        ConfTableMgr.Instance.LoadAssetBundle(HeroScene.Texts("table"));
        ConfAMgr.Instance.LoadAssetBundle(HeroScene.Texts("act"));
        PlayerResMgr.Init();
        var kinds = new Config.RoleAttrCalc();
        // Idx must equal the kind, because Send passes the kind as attr when it spawns an enemy.
        foreach (int kind in Brawl.Kinds) kinds.Item.Add(new Config.RoleAttrCalc.Types.Item { Idx = kind, Lvl = Level, BehitkillC = kind == Brawl.Brute ? 12 : 5, KillplayerC = 30 });
        NPCRoleConf.Instance.SetRoleAttrCalc(kinds);

        var fight = new Battle(null);
        GameContext.curGameMode = fight;
        fight.GameModeInit();
        fight.mGameScene!.mSections = Node.Spawn(SceneResMgr.Instance.GetSceneRes("kilnyard/kilnyard"))?.Below<SceneSections>();

        var role = new GameRole(new Entity.Role { Id = 1, Cls = Flint });
        role.SetMainAttr(new RoleBattleAttr { lvl = Level, hp = 1000, atk = 100, def = 10 });
        var hero = fight.mPlayerManager!.SpawnPlayerMajor(role, fight)!;
        hero.Build();
        hero.SetTeam(Own);
        fight.mBattleUserSelf.AddPlayer(hero.mPlayerObj!);
        fight.SetPlayerSelf(hero.mPlayerObj);
        hero.mPlayerObj!.StartAI("PlayerAI_SelfPVE2");
        fight.mState = (int)Battle.State.run;

        var camera = new Node("Camera").Add<Camera>();
        (camera.Fov, camera.Background) = (30, Palette.Night);
        // Brawl sits on the camera's node, so the Node that it moves in OnLateStep is the camera.
        var brawl = camera.Node.Add<Brawl>();
        (brawl.fight, brawl.hero) = (fight, hero.mPlayerObj);
    }
}

/// <summary>Steps the fight and keeps enemies coming.</summary>
sealed class Brawl : Component
{
    public const int Footman = 2010, Thrower = 2020, Brute = 2030;
    public static readonly int[] Kinds = [Footman, Thrower, Brute];

    const int Most = 4, Enemies = 2;
    static readonly Vector3 from = new(0, 4.6f, -13);
    static readonly (Key Key, ePlayerSkillChain Chain)[] keys =
        [(Key.J, ePlayerSkillChain.attack), (Key.U, ePlayerSkillChain.combo1), (Key.I, ePlayerSkillChain.combo2), (Key.O, ePlayerSkillChain.combo3)];

    public Battle fight = null!;
    public PlayerObj hero = null!;
    int sent;

    protected override void OnStep()
    {
        Steer();
        // At most one enemy is sent in a step, and none while the count is 5 or more.
        if (fight.mPlayerManager!.GetAlivePlayerCount() <= Most) Send(sent++);
        fight._DoUpdateLogicFrame(Clock.Delta);
        fight._DoUpdateVisualFrame(Clock.Delta);
    }

    void Steer()
    {
        var way = new Vector2((Input.Held(Key.D) ? 1 : 0) - (Input.Held(Key.A) ? 1 : 0), (Input.Held(Key.W) ? 1 : 0) - (Input.Held(Key.S) ? 1 : 0));
        bool taken = way != default;
        foreach (var (key, chain) in keys)
        {
            if (!Input.Down(key)) continue;
            hero.InvokeSkillChain((int)chain, false);
            taken = true;
        }
        if (taken) hero.StartAI("");
        // A zero way is passed on too, so that he stops when the keys are released.
        if (hero.mAI == null) hero.mInput!.SteerTo(way);
    }

    void Send(int number)
    {
        // The brute is tested first and wins where both rules match, as at 20. Numbers 0 to 6 give
        // two footmen, a thrower, two footmen, a thrower and a brute.
        int kind = number % 7 == 6 ? Brute : number % 3 == 2 ? Thrower : Footman;
        bool right = number % 2 == 0;
        Vector3 at = hero.GetPos();
        // Enemies enter 8 to the hero's right or left in turn, at a depth from -2 to 2 that does
        // not depend on his. Number 7 comes from the left at depth 0, before the clamp to the
        // region.
        Vector2 place = AIUtil.ClampMoveDestToRegion(new(at.X, at.Z), new(at.X + (right ? 8 : -8), number % 5 - 2), -1);
        // A failed spawn still uses up its number, so the next attempt is made with the following
        // one.
        if (fight.SpawnNPCAndSend(new() { npcidx = kind, attr = kind }, 1, 0, new(place.X, 0, place.Y), right ? 270 : 90)?.mPlayerObj is not NPCObj npc) return;
        npc.SetTeam(Enemies, false);
        npc.NPCInitDefaultAI();
    }

    protected override void OnLateStep()
    {
        fight.OnLateUpdate();
        // Only the hero's X counts, so the camera slides sideways but ignores his jumps and depth:
        // at X = 3 it stands at (3, 4.6, -13).
        Node.Position = hero.GetPos() with { Y = 0, Z = 0 } + from;
        Node.LookAt(hero.GetPos() with { Y = 1, Z = 0 });
    }
}
