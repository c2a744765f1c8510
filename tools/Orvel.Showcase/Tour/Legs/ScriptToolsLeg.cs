/*
 * Drives the client's script interface with snippets of Lua and checks the effects from both C#
 * and Lua. Run executes a snippet, Holds evaluates a condition and Expect turns one into a check;
 * globals that a snippet sets stay available to later ones. The order of the parts matters:
 * Preloads puts an effect into the cache that LowMemory expects to see released, and Reloads
 * replaces the acts with which the hero fights in WaysIntoStages.
 */
using System.Numerics;
using Orvel.Desktop;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Calls functions of the client from Lua, in the real game. The sample game itself does not use most of them.
/// </summary>
sealed class ScriptToolsLeg : Leg
{
    public override string Language => Game.Chinese;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        // Makes each class a global of its own name, so the snippets below can write GuideMgr
        // instead of ScriptInterface.GuideMgr. It has to run before them.
        Run("for name, class in pairs(ScriptInterface) do _G[name] = class end");
        Prints();
        yield return FaultyJob();
        yield return QuestGuide();
        yield return GuideParts();
        yield return Messages();
        yield return PreviewBattle();
        Preloads();
        Reloads();
        yield return WaysIntoStages();
        yield return LowMemory();
    }

    static void Run(string source) => ScriptMgr.Instance.env.Run(source, "tour");

    /// <summary>
    /// True only if the script returns exactly one value and that value is the boolean true. An
    /// unset global gives nil and so counts as false, which lets Until poll for a flag that a
    /// script has yet to set.
    /// </summary>
    static bool Holds(string condition) => ScriptMgr.Instance.env.Run("return " + condition, "tour") is [true];

    /// <summary>
    /// The condition is also the message, so a failed check names the Lua expression.
    /// </summary>
    static void Expect(string condition) => Check(Holds(condition), condition);

    static void Prints()
    {
        TextWriter terminal = Console.Out;
        using var seen = new StringWriter();
        // The script's output is caught only between the two calls of SetOut, and the terminal is
        // put back before the check. Lua's print puts a tab between its arguments, hence kiln,
        // tab, 3.
        Console.SetOut(seen);
        Run("print('kiln', 3)");
        Console.SetOut(terminal);
        Check(seen.ToString().Contains("kiln\t3"), "what a script prints is on the terminal");
    }

    IEnumerable<object> FaultyJob()
    {
        // Announced before the fault happens, because a leg fails on a complaint in the log. The
        // faulty features further down raise the same text.
        ExpectInLog("the kiln is cold");
        // The second job fails in its condition, not in its action. The error sits in a named
        // function so that its name can be looked for in the log.
        Run(
            """
            function Chill() error('the kiln is cold') end
            When(function() return true end, function() wasDone = true end)
            When(function() Chill() end, print)
            """
        );
        yield return Until("a job beside one that fails is done", () => Holds("wasDone"), 5);
        Check(LogMgr.sbLog.ToString().Contains("'Chill'"), "the log has the calls that led to the fault");
    }

    IEnumerable<object> QuestGuide()
    {
        // The script supplies OPGuide.InvokeQuest, which InvokeQuestGuide is expected to call. It
        // queues a wait, a visit to an NPC and a snippet that opens the quests, so when UIQuests
        // appears the queue has been worked through to its end.
        Run(
            """
            OPGuide = {}
            function OPGuide.InvokeQuest(quest)
              GuideMgr.ShowGuideMsg(quest.conf.name)
              GuideMgr.AddGuideAction_Wait(2)
              GuideMgr.AddGuideAction_InteractNPC(1, quest.idx)
              GuideMgr.AddGuideAction_InvokeScript("Show('UIQuests')")
            end
            quest = UserSelf.Cur.mQuestMgr:FindByIdx(110001)
            quest.conf.lvl_up = 1
            GuideMgr.ActionMgr:InvokeQuestGuide(quest, false)
            """
        );
        yield return Shown("UIOpGuideBlocker/Panel");
        Check(Uncovered(Find("UILobby/Fight")) == null, "the blocker keeps taps from the hall");
        yield return Picture("blocker");
        yield return Gone("UIOpGuideBlocker/Panel");
        yield return Shown("UIQuests");
        Expect("GuideMgr.ActionMgr.mCurQuest == nil");
        yield return Back();
    }

    IEnumerable<object> GuideParts()
    {
        // The handler is handed over by name, as a string, so the method on UIGuideLua must be
        // called exactly that.
        Run(
            """
            function UIGuideLua:OnClickForbidden() refused = true end
            overlay = Guide.Overlay()
            local heroes, fight = Lobby.UI.Node:Find('Main/Heroes'), Lobby.UI.Node:Find('Main/Fight')
            overlay:ShowArrow(overlay.Node.Position, fight.Position)
            overlay:ShowForbidClick(heroes, 'OnClickForbidden')
            """
        );
        yield return Picture("arrow");
        Vector2 heroes = TourHand.Middle(Find("UILobby/Heroes"))!.Value;
        Vector2 fight = TourHand.Middle(Find("UILobby/Fight"))!.Value;
        // The arrow runs from the overlay's middle to the button, so its own middle must lie
        // halfway: between (100, 100) and (300, 200) that is (200, 150). Two units of deviation
        // are allowed.
        Vector2 halfWay = (TourHand.Middle(Find("UIGuide"))!.Value + fight) / 2;
        float off = Vector2.Distance(TourHand.Middle(Find("UIGuide/Arrow"))!.Value, halfWay);
        Check(off < 2, $"the arrow spans the way to its place: it is {off} off");
        Check(Uncovered(Find("UILobby/Fight")) != null, "the other buttons are free");
        // Touches the spot where the covered button lies. The tap must reach the script and must
        // not open the form behind the button.
        Hand.Touch(1, heroes);
        yield return Pause(0.1f);
        Hand.Lift(1);
        yield return Until("the script hears of the forbidden tap", () => Holds("refused"), 5);
        Check(OpenForm == null, "the button below the blocker has not");

        Run("overlay:ClickProtectEnable()");
        yield return Until("the protection covers them all", () => Uncovered(Find("UILobby/Fight")) == null, 5);
        Run("overlay:HideAll()");
        // Asks for the button that was forbidden before, so this shows that HideAll takes away
        // that blocker as well as the protection.
        yield return Until("the hall is free again", () => Uncovered(Find("UILobby/Heroes")) != null, 5);
    }

    IEnumerable<object> Messages()
    {
        Run("UI.ShowHUDMiniItem(Item.CreateTempItem(Id.ITEM_COIN, 1), Lobby.UI.Node:Find('Main/Fight'))");
        yield return Until("the item's card shows", () => TextOf("UIHudMsg").Contains("铜钱"));
        Run("UI.HideHUDMiniItem()");
        yield return Until("the item's card is gone", () => !TextOf("UIHudMsg").Contains("铜钱"));
        Expect("UI.GetCameraForLayer('GUI') == Lobby.UI.Node:Above(Canvas).Camera");
    }

    IEnumerable<object> PreviewBattle()
    {
        // The projectile starts at x = 0 and flies along x towards a victim at x = 4, so a
        // position beyond 1 shows it on its way before it hits.
        Run(
            """
            mini = MiniBattle.CreateInstance()
            mini:GameModeInit()
            local start = ShootCreateParam.new()
            start.mPlayer = Figure().mPlayerObj
            start.mPro = ShootConfMgr.Instance():GetPro(1)
            start.vInitPos = Vector3.new(0, 1, 0)
            start.vDir = Vector3.new(1, 0, 0)
            shoot = mini.mShootMgr:CreateShoot(start)
            victim = mini:SpawnNPC(2090, 0, 1, Vector3.new(4, 0, 0), 0, nil)
            victim.mStateMgr:SetStateByType(ePlayerState.stand) -- nobody steps it, and who is born is invincible
            """
        );
        yield return Until(
            "a projectile of the preview battle flies through the hall",
            () => Holds("mini:OnUpdate() or shoot.Node.Position.x > 1")
        );
        yield return Picture("preview");
        yield return Until("it hits", () => Holds("mini:OnUpdate() or victim:GetState() ~= ePlayerState.stand"));
        // The Lua global mini still refers to the battle after the release, which is how its list
        // of projectiles can be checked for being empty.
        Run("MiniBattle.ReleaseInstance()");
        Expect("MiniBattle.GetInstance() == nil and mini.mShootMgr.lstShoot.Count == 0");
        Expect("BattleLua.Cur == nil"); // scripts do not take the preview for the current battle
    }

    static void Preloads()
    {
        // The first two calls work out what a role and a pet's act need; the silent effect is
        // added by hand, as one that nothing has loaded so far. Filling the list loads nothing
        // yet: the checks below find the effect outside the cache until the list is performed,
        // which also empties the list.
        Run(
            """
            list = PreloadResList.new()
            GameModePreload.NPCModelPreload(list, NPCRoleConf.Instance:Find(2090))
            GameModePreload.PreloadPetAct(list, 30004)
            list.lstEffect:Add('ui/silent')
            """
        );
        Expect("list.lstNPCModel[0] == '2090' and list.lstNPCAnm[0] == 209");
        Expect("list.lstEffect:Contains('act/gather')");
        Expect("not GameResource.EffectResourceMgr:CheckResInCache('ui/silent')");
        Run("GameModePreload.PerformPreloadLoadImmediate(list)");
        Expect("GameResource.EffectResourceMgr:CheckResInCache('ui/silent') and list.lstNPCModel.Count == 0");
    }

    /// <summary>A text is used up when it is read, so a reload needs its bundle again.</summary>
    static void Reloads()
    {
        // The old entries are kept in globals to be compared with the new ones. The bundles must
        // be loaded before the reload calls, which read their texts.
        Run(
            """
            oldAI, oldHits = AIParamMgr.Instance, PlayerHitProMgr.Instance()
            oldShoot = ShootConfMgr.Instance():GetPro(1)
            oldAct = PlayerActConfMgr.Instance:GetActConf(105, 201)
            Conf.ConfigBaseMgr:LoadAssetBundle(BundleUtils.BundleFromFile('conf/text.bytes', false))
            Conf.ConfAMgr:LoadAssetBundle(BundleUtils.BundleFromFile('conf/act.bytes', false))
            GlobalOP.ReloadShoot()
            GlobalOP.ReloadHitPro()
            GlobalOP.ReloadAI()
            GlobalOP.ReloadAct()
            newShoot = ShootConfMgr.Instance():GetPro(1)
            newAct = PlayerActConfMgr.Instance:GetActConf(105, 201)
            """
        );
        Expect("newShoot ~= nil and newShoot ~= oldShoot and newAct ~= nil and newAct ~= oldAct");
    }

    IEnumerable<object> WaysIntoStages()
    {
        // Registers two features that fail at different points, one in Applies and one in Init.
        // They are in place before the stage is entered, so reaching the running battle shows that
        // neither stops it.
        Run(
            """
            for _, fault in ipairs{'Applies', 'Init'} do
              BattleFeature('Bad' .. fault)
              _G['Bad' .. fault][fault] = function() error('the kiln is cold') end
            end
            """
        );
        Run($"LogMgr.nLogOutType = 2 Lobby.Cur:EnterPVE({Practice})");
        yield return Running(Practice);
        yield return GoOnWithoutResult();
        yield return Back();
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();
        Expect("LogMgr.nLogOutType == 2"); // what a script has chosen holds in all scenes

        Run("Forget() Client.Cur:EnterTestPractice()");
        yield return Running(Practice);
        yield return Fight("the reloaded acts hit", () => Battle.Cur!.mBattleUserSelf.mPlayerCombo!.iCombo >= 2);
    }

    /// <summary>Goes on to the next stage just before the result would come. It must not show there.</summary>
    static IEnumerable<object> GoOnWithoutResult()
    {
        // Faulty is put in before Watcher, so hasUpdated can become true only if the loop goes on
        // after an error in the same round. Its other two hooks fail later, when the battle is
        // lost and ended.
        Run(
            """
            Faulty = {}
            for _, hook in ipairs{'OnUpdate', 'OnPostPlayerDie', 'OnBattleEnd'} do
              Faulty[hook] = function() error('the kiln is cold') end
            end
            Watcher = {OnUpdate = function() hasUpdated = true end}
            table.insert(BattleLua.Cur.features, Faulty)
            table.insert(BattleLua.Cur.features, Watcher)
            """
        );
        yield return Until("the features after one that fails go on", () => Holds("hasUpdated"), 5);
        // Losing and winning at once could each queue a result, so the waiting calls are counted:
        // exactly one may be there.
        Run("BattleLua.Cur:Lose() Battle.Cur:TriggerLevelPass()");
        var waiting = Battle.UI!.mLuaUIBattle!.mScrObj!.qDelayCall;
        Check(waiting.Count(call => call.sCall == "ShowResult") == 1, "a lost stage that is won has one result");
        yield return Pause(2.2f);
        Run($"GameModule.BattleChapterRun:SwitchPVEInChapter({Practice})");
        // The wait ends when a result appears or when the frame limit is reached, so it can't fail
        // by itself. The check after it tells the two apart.
        int end = FrameIn(3);
        yield return Until("the next stage begins", () => Find("UIResult") != null || Clock.Frame >= end);
        Check(Find("UIResult") == null && Battle.Cur!.IsRunning, "no result comes over the next stage");
    }

    /// <summary>When memory is low, what only earlier visits needed is released, and the battle goes on.</summary>
    IEnumerable<object> LowMemory()
    {
        // Makes sure that the effect from Preloads is still cached. Otherwise its absence after
        // the low memory call would prove nothing.
        Expect("GameResource.EffectResourceMgr:CheckResInCache('ui/silent')");
        // King loads the model on each call. Getting the same object before and after shows that
        // it stayed in the cache and was not loaded anew.
        Run("function King() return PlayerResMgr.Cur:LoadRes(2, '209', '2090', false).oResult end king = King()");
        Engine.Current!.RaiseLowMemory();
        Expect("not GameResource.EffectResourceMgr:CheckResInCache('ui/silent')");
        Expect("king and king == King()");
        PlayerCombo combo = Battle.Cur!.mBattleUserSelf.mPlayerCombo!;
        // Starts the count from zero, so the three hits must all be landed after the release.
        combo.Reset();
        yield return Fight("the hero hits as before", () => combo.iCombo >= 3);
        yield return Picture("low-memory");
    }
}
