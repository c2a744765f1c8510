namespace Orvel.Tests;

/// <summary>A fight on the arena's floor. Enemies play the arena's acts and come without a model.</summary>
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

    /// <summary>A row of the table of brains: cells by their numbers, all others empty.</summary>
    protected static string Row(params (int Cell, object Value)[] cells)
    {
        string[] row = new string[69];
        Array.Fill(row, "");
        foreach (var (cell, value) in cells)
            row[cell] = FormattableString.Invariant($"{value}");
        return string.Join('\t', row);
    }

    /// <summary>Looks 12 units far, strikes up to 2 units at once, with act 200 and a pause of 3 seconds.</summary>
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

    static readonly string Rows = string.Join(
        '\n',
        "header",
        "header",
        Row(Fighter),
        Row([.. Fighter, (0, "pvp"), (1, "PVP")])
    );

    /// <summary>Stands, and has a team of its own.</summary>
    protected PlayerObj Enemy(long id = 20, Vector3 at = default)
    {
        var enemy = Hero(id, at);
        enemy.SetTeam(2, false);
        return enemy;
    }

    /// <summary>With a brain and somebody to go for.</summary>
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
