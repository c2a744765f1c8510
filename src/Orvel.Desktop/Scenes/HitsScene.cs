/*
 * Shows the hero's blows one after another on a single footman, inside the PVE scene, whose camera
 * objects it needs. Build loads the content, subscribes Place and asks for that scene; Place then
 * sets up the fight and the hero and adds BlowByBlow. That component strikes at a fixed interval,
 * steps the fight and drives the camera itself. A footman comes from Enemy whenever there is none
 * alive to strike.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Desktop;

/// <summary>A footman comes to life, is struck with every blow of the hero, burns and dies, seen by the fight's own camera.</summary>
static class HitsScene
{
    const int Flint = 105, Footman = 2010, Own = 1, Enemies = 2;

    public static void Build()
    {
        ConfigMgr.Instance.LoadAssetBundle(HeroScene.Texts("text"));
        ConfTableMgr.Instance.LoadAssetBundle(HeroScene.Texts("table"));
        ConfAMgr.Instance.LoadAssetBundle(HeroScene.Texts("act"));
        EffectResourceMgr.Instance.LoadBaseBundle(BundleUtils.BundleFromFile("effect/effbase.bytes", false)!);
        PlayerResMgr.Init();
        // Place is subscribed before the load is requested, so that it cannot miss the event.
        Scenes.Loaded += Place;
        Scenes.Load("PVE");
    }

    static void Place(string scene)
    {
        // Loaded is raised for other scenes too. Place waits for its own and then unsubscribes, so
        // that a later load does not build a second fight.
        if (scene != "PVE") return;
        Scenes.Loaded -= Place;
        var kinds = new Config.RoleAttrCalc();
        kinds.Item.Add(new Config.RoleAttrCalc.Types.Item { Idx = Footman, Lvl = 1, BehitkillC = 9999, KillplayerC = 30 });
        NPCRoleConf.Instance.SetRoleAttrCalc(kinds);
        var fight = new Battle(null);
        GameContext.curGameMode = fight;
        fight.GameModeInit();
        fight._EnsurePubEffectRoot();
        Node.Spawn(SceneResMgr.Instance.GetSceneRes("kilnyard/kilnyard"), Scenes.FindTagged("SceneRoot"));

        var role = new GameRole(new Entity.Role { Id = 1, Cls = Flint });
        role.SetMainAttr(new RoleBattleAttr { lvl = 1, hp = 1000, atk = 100, def = 10 });
        var hero = fight.mPlayerManager!.SpawnPlayerMajor(role, fight)!;
        hero.Build();
        hero.SetTeam(Own);
        fight.mBattleUserSelf.AddPlayer(hero.mPlayerObj!);
        fight.SetPlayerSelf(hero.mPlayerObj);
        fight.mState = (int)Battle.State.run;

        var blows = new Node("Blows").Add<BlowByBlow>();
        (blows.fight, blows.hero) = (fight, hero.mPlayerObj!);
    }

    public static PlayerObj Enemy(Battle fight)
    {
        var enemy = fight.SpawnNPCAndSend(new() { npcidx = Footman, attr = Footman, borneff = "rise" }, 1, 0, BlowByBlow.Victim, 270)!;
        enemy.SetTeam(Enemies);
        return enemy.mPlayerObj!;
    }
}

/// <summary>Puts both in their places again and has the hero play the next of his blows.</summary>
sealed class BlowByBlow : Component
{
    const float Pause = 1.9f;
    const int Dodge = 270;
    public static readonly Vector3 Victim = new(0.75f, 0, -1);
    static readonly Vector3 Hero = new(-0.75f, 0, -1);
    static readonly int[] acts = [Dodge, 200, 201, 202, 210, 220];

    public Battle fight = null!;
    public PlayerObj hero = null!;
    PlayerObj? victim;
    BattleMainCamCtrl place = null!;
    MainCamDirector director = null!;
    float rest;
    int next;

    protected override void OnFirstStep()
    {
        // These nodes belong to the PVE scene, so they are looked up only once that is loaded.
        place = Scenes.Find("BattleMainCamPos")!.Get<BattleMainCamCtrl>()!;
        director = Camera.Main!.Node.Get<MainCamDirector>()!;
        place.TeleportToPlayer(hero);
    }

    protected override void OnStep()
    {
        // rest starts at 0, so the first blow comes in the first step and the others about 1.9
        // seconds apart.
        if ((rest -= Clock.Delta) <= 0) Strike();
        fight._DoUpdateLogicFrame(Clock.Delta);
        fight._DoUpdateVisualFrame(Clock.Delta);
        CamShakeMgr.Instance.fShakeCurTime += Clock.Delta;
        director.DoUpdate();
    }

    void Strike()
    {
        rest = Pause;
        int act = acts[next++ % acts.Length];
        // This holds at the first strike and after a death. The new footman keeps the health he
        // was spawned with, even if the last blow is due.
        if (!victim.IsAlive() || victim.IsHPZero) victim = HitsScene.Enemy(fight);
        else
        {
            victim.SetPos(Victim);
            victim.SetAction(100, 0);
            victim.SetFaceForce(270);
            victim.mAttr!.SetHPToMax();
            // The last act in the list is meant to kill, so it meets a victim with 1 health left.
            // This must follow SetHPToMax, which would undo it.
            if (act == acts[^1]) victim.SetHP(1);
        }
        hero.SetPos(Hero);
        // The victim stands to the hero's right, at 90 degrees; for the dodge the hero faces away
        // from him.
        hero.SetFaceForce(act == Dodge ? 270 : 90);
        hero.SetAction(act, 0);
    }

    protected override void OnLateStep()
    {
        fight.OnLateUpdate();
        // The fight finishes its late update first, then the camera's place, then the director, so
        // the camera works from this frame's positions.
        place.DoLateUpdate();
        director.DoLateUpdate();
    }
}
