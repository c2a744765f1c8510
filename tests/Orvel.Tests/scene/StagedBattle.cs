namespace Orvel.Tests;

/// <summary>A running battle with the player's hero, and rows by which a stage can send an enemy and a crate.</summary>
public abstract class StagedBattle : FightState
{
    /// <summary>The serial of the enemy.</summary>
    protected const int Grunt = 12;

    /// <summary>The serial of the crate; its kind is 2410.</summary>
    protected const int Crate = 13;

    protected readonly PlayerObj hero;

    protected StagedBattle(params (string Name, string Text)[] texts)
        : base([
            ("RoleNPC", $"h\n2011\t\t5\tJar{new string('\t', 12)}3\n2410\tsceneobj\t5\tCrate\t\t\t\t\t105\t1051"),
            ("RoleAttrClient", "h\n1\tref\t1\t100\t10\t1000\t0\t0\t0"),
            .. texts,
        ])
    {
        var strength = new RoleAttrCalcRow
        {
            Idx = 5,
            BehitkillC = 3,
            KillplayerC = 10,
        };
        NPCRoleConf.Instance.SetRoleAttrCalc(new() { Item = { strength } });
        SceneNpcConfItem[] placed = [new() { serial = Grunt, npcidx = 2011 }, new() { serial = Crate, npcidx = 2410 }];
        SceneNpcConf.Instance.SetConfig(placed);
        Lua("On = {OnNPCBuild = function(fight, npc) npc:SetTeam(2) end}");
        Enter();
        fight.mBattleUserSelf.AddPlayer(hero = Fighter(1, 1, new(3, 0, 4)));
        fight.SetPlayerSelf(hero);
        Lua("battle = Battle.Cur hero = battle:GetSelfPlayer()");
        log.Errors.Clear();
    }

    protected Node Scenery => fight.mGameScene!.mModelRoot!.Node;

    /// <summary>Runs the source, which may use "battle", "hero" and assert; any error fails the test.</summary>
    protected object? Script(string source)
    {
        object? result = Lua(source);
        Assert.Empty(log.Errors);
        return result;
    }

    /// <summary>Adds a piece to the stage, from a template and the files that it names.</summary>
    protected Node Piece(string template, params (string Name, string Text)[] files)
    {
        Bundle bundle = Bundle.Open(Zip([("piece.node.json", template), .. files]), "piece")!;
        return Node.Spawn(bundle.Load<Node>("piece"), Scenery)!;
    }
}
