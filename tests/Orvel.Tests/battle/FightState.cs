namespace Orvel.Tests;

/// <summary>A fight on a small stage, stepped by hand. Its scripts keep a list of the hooks that were called.</summary>
public abstract class FightState : Arena
{
    const string Stage = """
        { "name": "yard", "nodes": [
          { "name": "zones", "nodes": [ { "name": "entrance", "pos": [3, 0, 4], "components": [ { "type": "SceneZone" } ] } ] },
          { "name": "model", "nodes": [ { "name": "FG" } ] } ] }
        """;

    const string Scripts = """
        told = {}
        BattleLua = {new = function(fight)
          return setmetatable({mt = setmetatable({}, {__index = function(_, name)
            return function(self, ...) told[#told + 1] = name if On and On[name] then return On[name](fight, ...) end end
          end})}, {})
        end}
        """;

    /// <summary>NPC 5, who looks like a hero; <see cref="SetNPCStrength"/> has to follow.</summary>
    protected static readonly (string, string)[] npcTexts =
    [
        ("RoleNPC", "idx\n5\tnpc\t1\tcup\t\t\t\t\t105\t1051\t0\t\t0\t\t\t3\t\t\t0\t\t1\t1\t\n"),
        ("RoleAttrClient", "idx\n1\thero\t1\t10\t5\t100\t0\t0\t0"),
    ];

    /// <summary>Frames a second, from those of a slow computer on.</summary>
    public static readonly TheoryData<int> FrameRates = [20, 24, 30, 40, 50, 60];

    protected readonly Battle_PVE fight;
    protected readonly UserSelf user;

    protected FightState(params (string Name, string Text)[] texts)
        : base(texts)
    {
        LocalFileUtils.CacheFileLocal("/scene/yard.bytes", Zip(("yard.node.json", Stage)));
        Lua(Scripts);
        new Node("framework").Add<EngineFramework>().Active = false;
        LogMgr.nLogOutType = LogMgr.LOGTARG_CONSOLE;
        LogMgr.nFilter = uint.MaxValue;
        user = UserSelf.Cur!;
        user.src = new() { Id = 77 };
        var row = new SceneBaseRow
        {
            Idx = 7,
            Cate = 1,
            Model = "yard",
            ExpTotal = 100,
        };
        SceneConfMgr.Instance.mSceneBaseConf = new()
        {
            Item =
            {
                row,
                new SceneBaseRow
                {
                    Idx = 8,
                    Cate = 1,
                    Model = "yard",
                },
            },
        };
        GameContext.curGameMode = fight = new Battle_PVE(new() { mSceneConf = row });
        fight.GameModeInit();
    }

    protected static void SetNPCStrength(params int[] levels)
    {
        var strength = new Config.RoleAttrCalc();
        foreach (int level in levels)
            strength.Item.Add(
                new RoleAttrCalcRow
                {
                    Idx = 1,
                    Lvl = level,
                    BehitkillC = 5,
                    KillplayerC = 10,
                }
            );
        NPCRoleConf.Instance.SetRoleAttrCalc(strength);
    }

    /// <summary>Builds the stage and begins the fight, as when the engine's scene has been loaded.</summary>
    protected void Enter()
    {
        var root = new Node("root") { Tag = "SceneRoot" };
        _ = new Node("PlayerRoot", root);
        fight.mGameScene!.mDirty = false;
        fight.OnVornLoadLevel("PVE");
    }

    protected static object? Lua(string source)
    {
        ScriptMgr.Instance.ScriptDoString(source, out object? result);
        return result;
    }

    /// <summary>Makes an effect known by its name.</summary>
    protected static void Effect(string name, string template)
    {
        LocalFileUtils.CacheFileLocal($"/effect/{name}.bytes", Zip((name + ".node.json", template)));
        EffectResourceMgr.Instance.AppendResIndex(name, name, name);
    }

    /// <summary>The script hooks that were called since this was last asked.</summary>
    protected static string Told() => (string)Lua("local all = table.concat(told, ' ') told = {} return all")!;

    /// <summary>The client's requests to the server since this was last asked.</summary>
    protected static Entity.Event[] Sent()
    {
        var sessions = GameContext.mNetPackSessionMgr!;
        Entity.Event[] events = [.. Enumerable.Range(0, sessions.Count).Select(i => sessions.At(i).packsend.Event)];
        sessions.Clear();
        return events;
    }

    /// <summary>Gives the user these heroes, and puts all of them into the line-up.</summary>
    protected void GiveHeroes(params long[] ids)
    {
        SceneConfMgr.Instance.mSceneAttrConf = new()
        {
            Item =
            {
                new SceneAttrRow { Cate = 1, MainRoleMax = 3 },
            },
        };
        var lineup = PlayerHeroSkillAssignUtils.EmptyRoleSkillAssignBySceneCate(1, 0);
        for (int i = 0; i < ids.Length; i++)
        {
            user.lstRoles.AddUpdate(Role(ids[i], HeroClass + i), false);
            lineup.SetMainRole(i, user.lstRoles.FindByID(ids[i]));
        }
        PlayerHeroSkillAssignUtils.ApplyHeroSkillAssignToUser(user, lineup);
    }

    protected void Frames(int count, float delta = Frame)
    {
        for (int i = 0; i < count; i++)
        {
            engine.Step(delta);
            if (GameContext.mEngineFramework!.Active)
                continue; // it has stepped the fight itself

            fight.OnUpdate();
            fight.OnLateUpdate();
        }
    }

    /// <summary>A hero who takes part in the fight and does nothing by himself.</summary>
    protected PlayerObj Fighter(long id, int team, Vector3 at = default, int cls = HeroClass)
    {
        var hero = fight.mPlayerManager!.SpawnPlayerMajor(Role(id, cls), fight)!;
        hero.vInitPos = at;
        hero.Build();
        hero.SetTeam(team);
        hero.mPlayerObj!.mInput = new PlayerInput(hero.mPlayerObj);
        return hero.mPlayerObj;
    }
}
