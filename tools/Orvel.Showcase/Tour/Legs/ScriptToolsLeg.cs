using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// What the client offers to scripts and the sample game has no use for, called from Lua in the real game.
/// </summary>
sealed class ScriptToolsLeg : Leg
{
    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        Run("for name, class in pairs(ScriptInterface) do _G[name] = class end");
        yield return Messages();
        yield return PreviewBattle();
        Preloads();
        Reloads();
        yield return WaysIntoStages();
    }

    static void Run(string source) => ScriptMgr.Instance.env.Run(source, "tour");

    static bool Holds(string condition) => ScriptMgr.Instance.env.Run("return " + condition, "tour") is [true];

    static void Expect(string condition) => Check(Holds(condition), condition);

    IEnumerable<object> Messages()
    {
        Run(
            "GuideMgr.ShowGuideMsg('请稍候') GuideMgr.AddGuideAction_Wait(1) GuideMgr.AddGuideAction_InteractNPC(1, 1)"
        );
        yield return Shown("UIOpGuideBlocker/Panel");
        yield return Picture("blocker");
        yield return Gone("UIOpGuideBlocker/Panel");

        Run("UI.ShowHUDMiniItem(Item.CreateTempItem(Id.ITEM_COIN, 1), Lobby.UI.Node:Find('Main/Fight'))");
        yield return Until("the item's card shows", () => TextOf("UIHudMsg").Contains("铜钱"));
        Run("UI.HideHUDMiniItem()");
        yield return Until("the item's card is gone", () => !TextOf("UIHudMsg").Contains("铜钱"));
        Expect("UI.GetCameraForLayer('GUI') == Lobby.UI.Node:Above(Canvas).Camera");
    }

    IEnumerable<object> PreviewBattle()
    {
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
            """
        );
        yield return Until(
            "a projectile of the preview battle flies through the hall",
            () => Holds("mini:OnUpdate() or shoot.Node.Position.x > 1")
        );
        yield return Picture("preview");
        Run("MiniBattle.ReleaseInstance()");
        Expect("MiniBattle.GetInstance() == nil and mini.mShootMgr.lstShoot.Count == 0");
    }

    static void Preloads()
    {
        Run(
            """
            list = PreloadResList.new()
            GameModePreload.NPCModelPreload(list, NPCRoleConf.Instance:Find(2090))
            list.lstEffect:Add('ui/clear')
            """
        );
        Expect("list.lstNPCModel[0] == '2090' and list.lstNPCAnm[0] == 209");
        Expect("not GameResource.EffectResourceMgr:CheckResInCache('ui/clear')");
        Run("GameModePreload.PerformPreloadLoadImmediate(list)");
        Expect("GameResource.EffectResourceMgr:CheckResInCache('ui/clear') and list.lstNPCModel.Count == 0");
    }

    /// <summary>A text is used up when it is read, so a reload needs its bundle again.</summary>
    static void Reloads()
    {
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
        Run($"Lobby.Cur:EnterPVE({Practice})");
        yield return Running(Practice);
        yield return Pause(1);
        yield return Back();
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();

        Run("Forget() Client.Cur:EnterTestPractice()");
        yield return Running(Practice);
        yield return Fight("the reloaded acts hit", () => Battle.Cur!.mBattleUserSelf.mPlayerCombo!.iCombo >= 2);
    }
}
