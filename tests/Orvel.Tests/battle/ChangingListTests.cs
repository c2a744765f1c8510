/*
 * Lets Lua scripts add or remove entries of a list while the game is walking through it, and
 * compares what was called, or what is left, with the expected text. The constructor supplies the
 * tables, loads the shared helpers and brings two fighters into a battle. Each hook goes through
 * Hear, which notes the call in "heard" and then runs the function that the case has put into "On"
 * under the same name. A case therefore fills "On" just before the step that it is about, and
 * returns its answer for the comparison.
 */
namespace Orvel.Tests;

/// <summary>
/// Scripts that change the very list whose entry has called them: no other entry is skipped, and none is called twice.
/// </summary>
public sealed class ChangingListTests : FightState
{
    /// <summary>Every script of a ustate notes the call, and does what the case has put into "On".</summary>
    const string Scripts = """
        for name, class in pairs(ScriptInterface) do _G[name] = class end
        heard = {}
        On = {}
        function Hear(what)
          heard[#heard + 1] = what
          if On[what] then On[what]() end
        end
        local function Hook(what) return function(us) Hear(what .. us.idx) end end
        UstatePub = {Start = Hook('start'), Over = Hook('end'), Hit = Hook('hit'), Again = Hook('again')}
        ItemTrigger = {new = function() return {mt = ItemTrigger} end, Fire = function(self, owner, fps) Hear('fire' .. fps:GetS('id')) end}
        RolePubAct = {Begin = function() Hear('act') end}
        BattleItemOP = {Apply = function(owner, item) Hear('apply' .. item.idx) end}
        Polled = {new = function() return {mt = Polled} end}
        for _, name in ipairs{'A', 'B', 'C'} do Polled[name] = function() Hear(name) end end

        -- The id of an NPC comes before those of the heroes. A few calls show a loop that would never end.
        local calls = 0
        function CallNPC()
          calls = calls + 1
          return calls < 5 and Battle.Cur:SpawnNPC(5, 0, 1, Vector3.new(), 0, nil) or nil
        end
        function All() return table.concat(heard, ' ') end
        function States()
          local ids = {}
          for i = 0, hero.mUstateMgr.Count - 1 do ids[#ids + 1] = hero.mUstateMgr:At(i).idx end
          return '[' .. table.concat(ids, ',') .. ']'
        end
        function Gain(items, id)
          local row = BattleItemConfig.new()
          row.idx, row.script_op = id, "Apply"
          items:AddBattleItem(row, 1, nil)
        end
        function Give(...) for _, id in ipairs{...} do hero.mUstateMgr:AddUstate(id, 99, 1, 1, nil, nil) end end
        function TimesOfCallerAndNPC(step)
          Give(1)
          local npc
          On.again1 = function()
            npc = CallNPC()
            npc.mUstateMgr:AddUstate(2, 9, 1, 1, nil, nil)
          end
          step()
          return hero.mUstateMgr:Find(1).TimeEllapsed, npc.mUstateMgr:Find(2).TimeEllapsed
        end
        """;

    /// <summary>
    /// Reaches the hooks in UstatePub, which add the id of the ustate to the name: the start of
    /// ustate 1 is heard as "start1", and its end, through Over, as "end1". The interval of 0.1 is
    /// why the cases update by 0.125: this passes it once, so "again1" runs in the midst of that
    /// very update.
    /// </summary>
    const string Calls = """
        <ScriptCall><Start module="pub" call="Start"/><End module="pub" call="Over"/><Hit module="pub" call="Hit"/>
        <TimeRepeat module="pub" call="Again" Interval="0.1"/></ScriptCall>
        """;

    /// <summary>
    /// 1 and 2 have a tag, and a hit ends them. 3 ends with the act. 4 to 7 and 9 lend triggers. 8 is a resistance:
    /// such ustates go to the front.
    /// </summary>
    static readonly string states = $"""
        <Ustates><Tags names="a,b"/>
        <Ustate id="1" Tags="a"><StopCondition BeHit="1"/>{Calls}</Ustate>
        <Ustate id="2" Tags="a"><StopCondition BeHit="1"/>{Calls}</Ustate>
        <Ustate id="3"><StopCondition StateChange="1"/>{Calls}</Ustate>
        {string.Concat(
            Enumerable.Range(4, 4).Select(id =>
                $"<Ustate id='{id}' MaxOverlap='9'><BattleTrigger id='{id}' lvl='1'/></Ustate>"
            )
        )}
        <Ustate id="9" MaxOverlap="9"><BattleTrigger id="4" lvl="1"/><BattleTrigger id="5" lvl="1"/></Ustate>
        <Ustate id="8"><StopCondition Die="0"/><Logic type="UResistStr" ValueConst="1"><Params tags="b"/></Logic>{Calls}</Ustate>
        </Ustates>
        """;

    /// <summary>
    /// Builds one row of the trigger table. The columns are known by their order alone, so a value
    /// added or left out shifts all that follow. The tenth holds the occasion. Further on come the
    /// function Fire and its parameter, which the script reads back with GetS('id'): the row for 4
    /// is heard as "fire4".
    /// </summary>
    static string Trigger(int id, string when) =>
        string.Join('\t', id, "lent", 1200, 1, 0, 0, 0, 0, 0, when, "", 0, "Fire", $"id={id}", 0, "", 0);

    /// <summary>
    /// Triggers 4 and 5 share one occasion, as do 6 and 7, so that each list has a neighbour that
    /// could be skipped. The ustates with the same ids lend them, and ustate 9 lends 4 and 5
    /// together. The act 205 calls Begin when it starts, which is heard as "act".
    /// </summary>
    public ChangingListTests()
        : base([
            .. npcTexts,
            ("Ustate", states),
            (
                "105",
                """<AnmType><Anm id="205"><SubAct TimeRange="0,50" AnmLoop="1"><ScriptCallStart module="pub" function="Begin"/></SubAct></Anm></AnmType>"""
            ),
            (
                "ItemTriggerBattle",
                string.Join(
                    '\n',
                    "idx",
                    Trigger(4, "#TRIGGER_HIT_1"),
                    Trigger(5, "#TRIGGER_HIT_1"),
                    Trigger(6, "#TRIGGER_KILL"),
                    Trigger(7, "#TRIGGER_KILL")
                )
            ),
        ])
    {
        SetNPCStrength(1);
        // The script environment is reached through one shared instance, while the constructor
        // runs for each case. Loading the helpers again empties "heard" and "On" and sets the
        // count of called NPCs back to 0, so nothing is carried over from one case to the next.
        Lua(Scripts);
        Enter();
        // Two fighters of the same team: with only one, a loop that skips or repeats a neighbour
        // would not show.
        Fighter(40001, Teams.Own);
        Fighter(40002, Teams.Own);
        Frames(20);
        // Battle.Cur and both fighters can be looked up only now that the battle has been entered.
        // The names are global, because the helpers loaded earlier and the script of each case use
        // "hero" and "friend".
        Lua("battle = Battle.Cur hero, friend = battle:GetPlayerByID(40001), battle:GetPlayerByID(40002)");
    }

    /// <summary>
    /// Each case makes a skipped or repeated entry visible in its answer. Ustate 8 goes to the
    /// front and moves the others back: as "hit1" brings it, 2 must still hear the hit, once, and 8
    /// must not hear it at all. As ustate 1 ends itself during an update of 0.125, its neighbour
    /// must show just 0.125; 0 would mean skipped and 0.25 counted twice. CallNPC gives nothing
    /// from its fifth call on, so a loop that keeps meeting new NPCs ends with a wrong answer
    /// instead of running forever.
    /// </summary>
    [Theory]
    [InlineData(
        "an aura whose ustate calls an NPC",
        "On.start1 = CallNPC battle:EmitAurora(hero, hero:GetPos(), 3, 1, 9, 1, 99, 1) return All()",
        "start1 start1"
    )]
    [InlineData(
        "an NPC is called for whoever falls",
        """
            On.OnPlayerFall = function() Hear('fall') CallNPC() end
            local pit = Node.new():Add(SceneFallZone)
            pit.fRegionExtendX, pit.fRegionExtendY, pit.fRegionExtendZ = 99, 99, 99
            pit:DoUpdate(0.1)
            return All()
            """,
        "fall fall"
    )]
    [InlineData(
        "an act calls an NPC as the stage comes back",
        """
            for _, one in ipairs{hero, friend} do one:SetAction(205, ActOverride.Always) end
            battle.mGameScene:SetSceneActive(false)
            On.act = CallNPC
            battle.mGameScene:SetSceneActive(true)
            return All()
            """,
        "act act act act"
    )]
    [InlineData(
        "the end of a ustate brings a resistance: by tag",
        "Give(1, 2) On.end2 = function() Give(8) end hero.mUstateMgr:RemoveByTagMask(1) return States()",
        "[8]"
    )]
    [InlineData(
        "the end of a ustate brings a resistance: at death",
        "Give(1, 2) On.end2 = function() Give(8) end hero.mUstateMgr:OnHPZero() return States()",
        "[8]"
    )]
    [InlineData(
        "the end of a ustate brings a resistance: by a hit",
        """
            Give(1, 2)
            hero.mUstateMgr:Update(0.05)
            On.end2 = function() Give(8) end
            hero.mUstateMgr:NotifyBehit(PlayerHitResult.new())
            return States()
            """,
        "[8]"
    )]
    [InlineData(
        "a ustate ends with the hit that it hears of",
        """
            Give(1, 2)
            On.hit1 = function() hero.mUstateMgr:Remove(1) end
            hero.mUstateMgr:NotifyHit(PlayerHitResult.new())
            return All()
            """,
        "start1 start2 hit1 end1 hit2"
    )]
    [InlineData(
        "a hit brings a resistance",
        "Give(1, 2) On.hit1 = function() Give(8) end hero.mUstateMgr:NotifyHit(PlayerHitResult.new()) return All()",
        "start1 start2 hit1 start8 hit2"
    )]
    [InlineData(
        "a ustate that ends itself costs its neighbour no time",
        """
            Give(1, 2)
            On.again1 = function() hero.mUstateMgr:Remove(1) end
            hero.mUstateMgr:Update(0.125)
            return hero.mUstateMgr:Find(2).TimeEllapsed
            """,
        "0.125"
    )]
    [InlineData(
        "a lent trigger stacks the ustate that lends it",
        "Give(4, 5) On.fire4 = function() hero.mUstateMgr:AddUstate(4, 9, 1, 1, nil, nil) end hero.mTriggerMgr:NotifyHit_1(PlayerHitResult.new()) return All()",
        "fire4 fire5"
    )]
    [InlineData(
        "one of two lent triggers stacks the ustate that lends both",
        "Give(9) On.fire4 = function() hero.mUstateMgr:AddUstate(9, 9, 1, 1, nil, nil) end hero.mTriggerMgr:NotifyHit_1(PlayerHitResult.new()) return All()",
        "fire4 fire5"
    )]
    [InlineData(
        "a script builds all triggers anew as the first one fires",
        """
            Give(4, 5)
            On.fire4 = function() for _, id in ipairs{5, 4} do hero.mUstateMgr:AddUstate(id, 9, 1, 1, nil, nil) end end
            hero.mTriggerMgr:NotifyHit_1(PlayerHitResult.new())
            return All()
            """,
        "fire4 fire5"
    )]
    [InlineData(
        "a battle item brings a lasting ustate at the start of a stage",
        """
            local items = PlayerBattleItemMgr.new()
            Gain(items, 1)
            On.apply1 = function() items:AddPersistUstate(1, 1, 1, nil) end
            items:SetOwnerAndApplyBufs(hero, 0)
            return All()
            """,
        "apply1 start1"
    )]
    [InlineData(
        "a battle item raises another one at the start of a stage",
        """
            local items = PlayerBattleItemMgr.new()
            Gain(items, 1)
            Gain(items, 2)
            On.apply1 = function() Gain(items, 2) end
            items:SetOwnerAndApplyBufs(hero, 0)
            return All()
            """,
        "apply1 apply2"
    )]
    [InlineData(
        "the same, with triggers of a kill",
        "Give(6, 7) On.fire6 = function() hero.mUstateMgr:AddUstate(6, 9, 1, 1, nil, nil) end hero.mTriggerMgr:NotifyKill(friend) return All()",
        "fire6 fire7"
    )]
    [InlineData(
        "a battle item brings another one",
        """
            local items = PlayerBattleItemMgr.new()
            Gain(items, 1)
            On.apply1 = function() Gain(items, 2) end
            items:SetOwnerAndApplyBufs(hero, 0)
            return All()
            """,
        "apply1 apply2"
    )]
    [InlineData(
        "a usable item brings another one",
        """
            local items = PlayerBattleUsableItemMgr.new()
            local function Gain(id)
              local row = BattleUsableItemConfig.new()
              row.idx = id
              items:AddItem(row, 1)
              items:FindByIdx(id).buitconf = row
              row:ParseUstate(id .. ",9,1")
            end
            Gain(1)
            Gain(2)
            On.start1 = function() Gain(3) end
            items:SetOwnerAndApplyBufs(hero)
            return All()
            """,
        "start1 start2"
    )]
    [InlineData(
        "a delayed call cancels an earlier one",
        """
            local calls = ScriptRun.new("Polled")
            calls:DelayCall(9, "A", nil)
            calls:DelayCall(1, "B", nil)
            calls:DelayCall(1, "C", nil)
            calls:Update(1)
            On.B = function() calls:CancelDelayCall("A") calls:DelayCall(1, "A", nil) end
            calls:Update(1)
            local first = All()
            calls:Update(1)
            return first, All()
            """,
        "B C B C A"
    )]
    [InlineData(
        "an NPC is called in the midst of a step",
        "return TimesOfCallerAndNPC(function() battle:_DoUpdateLogicFrame(0.125) end)",
        "0.125 0.125"
    )]
    [InlineData(
        "the same, where nobody fights",
        "return TimesOfCallerAndNPC(function() battle.mPlayerManager:Update(0.125) end)",
        "0.125 0.125"
    )]
    [InlineData(
        "an NPC goes while all are made to stand",
        """
            local npc = CallNPC()
            for _, one in ipairs{hero, friend} do one.mStateMgr:SetStateByType(11) end
            Give(3)
            On.end3 = function() battle:InstantKillQuiet(npc) end
            battle:SetHoldLogicForPlayers(true, nil)
            return hero:GetState(), friend:GetState()
            """,
        "10 10"
    )]
    public void A_script_that_changes_the_list_that_called_it_neither_skips_nor_repeats_an_entry(
        string what,
        string script,
        string expected
    )
    {
        // The script may return several values, and each is one element of the array. The name of
        // the case is passed along with the script.
        object?[] answers = ScriptMgr.Instance.env.Run(script, what);
        // The answers are joined with blanks, so two of them can look like one. In the case of the
        // delayed calls, "B C B C A" is "B C" after the second update and "B C A" after the third:
        // the call of A due after 9 is cancelled, and the new one comes a step later. The name of
        // the case stands on both sides so that a failure shows which case it was.
        Assert.Equal((what, expected), (what, string.Join(' ', answers)));
    }
}
