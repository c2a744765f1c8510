namespace Orvel.Tests;

/// <summary>A fight with its screen, on which the tests put the displays that they look at.</summary>
public abstract class HudStage : FightState
{
    const string Screen = """
        { "name": "UIBattle", "rect": { "anchors": [0, 0, 1, 1] },
          "components": [ { "type": "UIBattle", "trAnchorForm": "@Forms", "trAnchorFormModal": "@Modal" }, { "type": "UILuaNode", "sClassName": "ScreenLua" } ],
          "nodes": [ { "name": "Forms", "rect": { "anchors": [0, 0, 1, 1] } }, { "name": "Modal", "rect": { "anchors": [0, 0, 1, 1] } } ] }
        """;

    protected readonly UIBattle screen;
    readonly InputFrame hand = new();

    protected HudStage(params (string Name, string Text)[] texts)
        : base(texts)
    {
        UiStage.Root();
        UiStage.Template("UIBattle", Screen);
        UiStage.LuaClass(
            "ScreenLua",
            "OnSelfPlayerSet",
            "OnBattlePause",
            "OnBtnExitBattle",
            "InvokeUISceneTitle",
            "OnBtnAssist",
            "OnBtnSwitchHero"
        );
        var eye = new Node("Eye") { LocalPosition = new(0, 1, -10) }.Add<Camera>();
        eye.IsMain = true;
        Enter();
        screen = fight.mUIBattle!;
        screen.mLuaUIBattle = screen.Node.Get<UILuaNode>();
        Told();
    }

    /// <summary>The hero whom the player steers, with these skills on his slots.</summary>
    protected PlayerObj Steered(params (ePlayerSkillChain Slot, SkillDetailConf[] Stages)[] chains)
    {
        var hero = Fighter(10, 1);
        hero.mBattleSkills ??= new(hero);
        foreach (var (slot, stages) in chains)
        {
            var chain = hero.mBattleSkills.arSkillChain[(int)slot] = new();
            chain.Init(
                hero.mBattleSkills,
                stages.Select(stage => new SkillItem { skdetail = stage, skdetail_base = stage }).ToList(),
                (int)slot
            );
        }
        fight.mBattleUserSelf.AddPlayer(hero);
        fight.SetPlayerSelf(hero);
        return hero;
    }

    /// <summary>Supplies the screen of stories, with nothing on it.</summary>
    protected static void SupplyDialog() =>
        UiStage.Template("UINPCDialog", """{ "name": "UINPCDialog", "components": [ { "type": "UINPCDialog" } ] }""");

    /// <summary>Supplies the entrance of a boss, with nothing on it.</summary>
    protected static void SupplyBossWarning() =>
        UiStage.Template("UIBossAppear", """{ "components": [ { "type": "UIBattleBossWarn" } ] }""");

    /// <summary>An enemy who is an NPC as far as displays can tell.</summary>
    protected PlayerObj Enemy(long id, float life, Vector3 at = default)
    {
        var enemy = Fighter(id, 2, at);
        enemy.mOwner = new NPC(enemy.mOwner.mGameRole, new() { idx = 281, name = "Clay" });
        enemy.mAttr!.mBattleAttr.hpmax = life;
        enemy.SetHP(life);
        return enemy;
    }

    protected T Part<T>(float width = 100, float height = 100, float x = 0, float y = 0, Node? under = null)
        where T : Component, new() => UiStage.Make<T>(typeof(T).Name, under ?? screen.Node, width, height, x, y);

    /// <summary>A part whose fields are set before it wakes up, as a template would.</summary>
    protected T Authored<T>(Action<T> author, Node? under = null)
        where T : Component, new()
    {
        var node = UiStage.Make<UiRect>(typeof(T).Name, under ?? screen.Node).Node;
        node.Active = false;
        var part = node.Add<T>();
        author(part);
        node.Active = true;
        return part;
    }

    /// <summary>A list with a row to copy.</summary>
    protected UIList Rows<T>(Action<T>? author = null, Node? under = null)
        where T : Component, new() =>
        Authored<UIList>(
            list =>
            {
                var row = UiStage.Make<T>("Row", list.Node);
                author?.Invoke(row);
                if (row is not UIListItem)
                    row.Node.Add<UIListItem>();
            },
            under
        );

    protected static Animator Sign(Node under, params string[] states)
    {
        var sign = UiStage.Make<Animator>("Sign", under);
        sign.States = new("signs", [.. states.Select(state => new AnimatorState(state, null))]);
        return sign;
    }

    /// <summary>
    /// Adds a trigger to the stage that waits for this scene event; its <see cref="BLLTrigger.bTriggered"/> tells
    /// whether the event has come.
    /// </summary>
    protected BLLTrigger Await(int ev, int param = 0)
    {
        var trigger = new Node($"event {ev}").Add<BLLTrigger>();
        trigger.eSceneEvent = ev;
        trigger.nSceneEventParam = param;
        fight.mGameScene!.mBC ??= new Node("logic").Add<BLLContainer>();
        fight.mGameScene.mBC._AddRefTrigger(trigger);
        return trigger;
    }

    protected void Seconds(float seconds, float delta = 0.05f) => Frames((int)MathF.Round(seconds / delta), delta);

    /// <summary>Plays one frame with these fingers on the screen; positions count from the lower left.</summary>
    protected void Touch(params (int Id, float X, float Y)[] fingers) => Feed([], fingers);

    protected void Hold(params Key[] keys) => Feed(keys, []);

    void Feed(Key[] keys, (int Id, float X, float Y)[] fingers)
    {
        hand.Clear();
        foreach (var key in keys)
            hand.Keys.Add(key);
        foreach (var (id, x, y) in fingers)
            hand.Fingers.Add(new() { Id = id, Position = new(x, y) });
        Input.Feed(hand);
        Frames(1);
    }
}
