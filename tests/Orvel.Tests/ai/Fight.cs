using Vorn.Lua;

namespace Orvel.Tests;

/// <summary>A fight on the arena's floor. The enemies are heroes of another team.</summary>
public abstract class Fight : Arena
{
    /// <summary>Remembers who died.</summary>
    protected sealed class Ring() : Battle(null)
    {
        public readonly List<PlayerObj?> Dead = [];

        public override void PostProcPlayerDead(PlayerObj? plo) => Dead.Add(plo);
    }

    protected readonly Ring fight;

    protected Fight(params (string Name, string Text)[] texts)
        : base([("AIParam", Rows), .. texts])
    {
        GameContext.curGameMode = fight = new Ring
        {
            mGameScene = new GameScene(null),
            mUIBattle = new Node("hud").Add<UIBattle>(),
        };
        fight.mUIBattle.mJs5 = fight.mUIBattle.Node.Add<Joystick5>();
        fight.mUIBattle.mJs5.Active = false;
        fight.mUIBattle.mJs5.fLastTapEllaps = 999;
        fight.mUIBattle.mJs5.mTouch1 = new();
    }

    /// <summary>A row of the table "AIParam": cells by their numbers, all others empty.</summary>
    protected static string Row(params (int Cell, object Value)[] cells)
    {
        string[] row = new string[69];
        Array.Fill(row, "");
        foreach (var (cell, value) in cells)
            row[cell] = FormattableString.Invariant($"{value}");
        return string.Join('\t', row);
    }

    /// <summary>
    /// The cells of an AI that sees 12 metres far. It strikes from up to 2 metres with act 200, and then waits 3
    /// seconds.
    /// </summary>
    protected static readonly (int Cell, object Value)[] Fighter =
    [
        (0, "fighter"),
        (2, 12),
        (3, 3),
        (6, 1),
        (12, 0.8f),
        (14, 0.2f),
        (15, 1),
        (26, 3),
        (27, "0,2"),
        (29, 1),
        (30, 200),
        (67, 0.2f),
    ];

    /// <summary>
    /// The heroes' class has two plain blows (acts 200, 201), a skill (210) and one to escape with (220).
    /// </summary>
    protected static readonly (string, string)[] SkillTexts =
    [
        (
            "SkillDetail",
            string.Join(
                '\n',
                "idx",
                Skill(105011, 1, 200, 0.1f),
                Skill(105012, 1, 201, 0.1f),
                Skill(105021, 2, 210, 9),
                Skill(105031, 3, 220, 9)
            )
        ),
        ("SkillAttr", "idx\n105\t1\t\t1\n105\t2\t\t1\n105\t3\t\t1"),
        ("105", $"<AnmType>{string.Concat(((int[])[200, 201, 210, 220, 290]).Select(Act))}</AnmType>"),
    ];

    static string Skill(int idx, int slot, int act, float coolDown) =>
        FormattableString.Invariant(
            $"{idx}\t105\t{slot}\t\t0\t0\t0\t0\t\t\t\t{act}\t1\t1\t1\t\t\t\t0\t0\t0.3\t0.34\t0.9\t{coolDown}\t0"
        );

    static string Act(int id) => $"""<Anm id="{id}"><SubAct TimeRange="0,30" AnmClip="105ouch"/></Anm>""";

    static readonly string Rows = string.Join(
        '\n',
        "header",
        "header",
        Row(Fighter),
        Row([.. Fighter, (0, "pvp"), (1, "PVP")])
    );

    /// <summary>Runs Lua, in which the characters are called a and b.</summary>
    protected static object? Script(string source, PlayerObj? a = null, PlayerObj? b = null)
    {
        ScriptMgr.Instance.ScriptDoString($"return function(a, b) {source} end", out object? function);
        return ((LuaFunction)function!).Call([a, b]) is [var result, ..] ? result : null;
    }

    /// <summary>Walkable squares in a row along x, the first one round the origin and in focus.</summary>
    protected void Sections(float halfSize, int count = 1)
    {
        var sections = new Node("sections").Add<SceneSections>();
        for (int i = 0; i < count; i++)
        {
            var section = new Node("section") { Position = new(2 * halfSize * i, 0, 0) }.Add<SceneSectionZoneRect>();
            section.fRegionExtendX = halfSize;
            section.fRegionExtendZ = halfSize;
            sections.lstSections.Add(section);
        }
        fight.mGameScene!.mSections = sections;
        fight.nFocusSectionIndex = 0;
        fight.mPathFinder = new(fight);
    }

    /// <summary>A hero in the battle's roster, with the skills that the tables give its class.</summary>
    protected PlayerObj Duellist(int team, Vector3 at = default)
    {
        fight.mPlayerManager ??= new(fight);
        var player = fight.mPlayerManager.SpawnPlayerMajor(Role(50 + fight.mPlayerManager.Count), fight)!;
        player.vInitPos = at;
        player.Build();
        player.mPlayerObj!.SetTeam(team, false);
        Step(0.5f, player.mPlayerObj);
        return player.mPlayerObj;
    }

    /// <summary>Steps the characters until the condition holds, and fails when that takes longer than 10 s.</summary>
    protected void StepUntil(Func<bool> done, params ReadOnlySpan<PlayerObj> all)
    {
        for (float time = 0; time < 10 && !done(); time += Frame)
            Step(Frame, all);
        Assert.True(done());
    }

    /// <summary>An enemy without an AI.</summary>
    protected PlayerObj Enemy(long id = 20, Vector3 at = default)
    {
        var enemy = Hero(id, at);
        enemy.SetTeam(2, false);
        return enemy;
    }

    /// <summary>An enemy with this AI and this target.</summary>
    protected PlayerObj Enemy(string ai, PlayerObj target, Vector3 at = default)
    {
        var enemy = Enemy(20, at);
        enemy.mTargetMgr!.SetTarget(target);
        enemy.StartAI(ai);
        return enemy;
    }

    protected void Step(float seconds, params ReadOnlySpan<PlayerObj> all)
    {
        for (int i = (int)MathF.Round(seconds / Frame); i > 0; i--)
        {
            foreach (var pl in all)
                pl.OnUpdateLogic(Frame);
            engine.Step(Frame);
        }
    }
}
