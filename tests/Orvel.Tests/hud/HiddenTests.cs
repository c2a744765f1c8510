/*
 * Checks that a notice, effect or blocker which should vanish by itself still does so when the
 * canvas is switched off for a while. The constructor builds the canvas and the templates, then
 * fills a table that pairs a way to show each thing with a way to look up its node. The theory
 * runs one entry per case through two situations: hidden half-way, and asked for while hidden.
 * Both end with a long wait, after which the node must be gone or not live.
 */
namespace Orvel.Tests;

/// <summary>What the interface shows for a while, when the interface is hidden meanwhile.</summary>
public sealed class HiddenTests : HudStage
{
    /// <summary>
    /// Seconds. It has to exceed the time that each entry may rightly stay visible, or the test
    /// would fail on a thing that is merely not finished yet.
    /// </summary>
    const float LongerThanAll = 8;

    readonly Node canvas;

    /// <summary>How each thing is shown, and the node that the player then sees.</summary>
    readonly Dictionary<string, (Action Show, Func<Node?> Seen)> shown;

    public HiddenTests()
    {
        ClientSettings.fWaitBlockDelay = 1;
        canvas = Scenes.Find("Canvas_Main")!;
        UiStage.Stretch("Anchor_Center_Up", canvas);
        UiStage.Template("UIHudMsg", HudTests.Hud);
        UiStage.Template("UISideTip", """{ "components": [ { "type": "UISideTip" } ] }""");
        UiStage.Template("UIWaitBlock", """{ "rect": {}, "components": [ { "type": "UIWaitBlock" } ] }""");
        SupplyBossWarning();
        var banners = screen.mUIBattleEff = Authored<UIBattleEffect>(banners =>
            (banners.antStart, banners.antClear, banners.antComboKill, banners.antShout) = (
                Sign(banners.Node, "Show"),
                Sign(banners.Node, "Show"),
                Sign(banners.Node, "1"),
                Sign(banners.Node, "1")
            )
        );
        var cutIns = screen.mUIBattleSkillEff = Authored<UIBattleSkillEffect>(cutIns =>
            (cutIns.antUltra, cutIns.antSummon) = (Sign(cutIns.Node, "Play"), Sign(cutIns.Node, "Play"))
        );
        var gains = Authored<UIHUDGainIcon>(gains => gains.uilstIcons = Rows<UIHUDGainIconNode>(null, gains.Node));
        // The nodes are looked up through functions, at the moment of the check, because some
        // exist only after the thing has been shown. The keys must match the InlineData of the
        // theory.
        shown = new()
        {
            ["start"] = (screen.ShowStartEffect, () => banners.antStart!.Node),
            ["clear"] = (screen.ShowClearEffect, () => banners.antClear!.Node),
            ["combo kill"] = (() => banners.ShowComboKill(1), () => banners.antComboKill!.Node),
            ["shout"] = (() => banners.ShowShout(1), () => banners.antShout!.Node),
            ["ultimate"] = (() => screen.ShowUISkillEffect(new("Type=Ultra")), () => cutIns.antUltra!.Node),
            ["summon"] = (() => screen.ShowUISkillEffect(new("Type=Summon")), () => cutIns.antSummon!.Node),
            ["boss"] = (() => screen.ShowBossDetailUI(""), () => Scenes.Find("UIBossAppear")),
            ["message"] = (() => HUDInfo.Instance.ShowMsg(new("x")), () => Hud("Panel")),
            ["waiting notice"] = (ShowWaitingNotice, () => Hud("Line")),
            ["banner"] = (() => HUDInfo.ShowBannerMsg(0, "", "x"), () => Hud("Small")),
            ["loss of power"] = (() => Hud("Combat")!.Get<UIBEGain>()!.ShowDown(-5), () => Hud("Combat/Down")),
            ["gains"] = (() => gains.ShowGainList(new[] { new ItemIdxNumPair(1, 1) }), () => gains.uilstIcons!.Node),
            ["side tip"] = (() => UISideTip.ShowTip("x"), () => Scenes.Find("UISideTip")),
            ["block of touches"] = (() => UIWaitBlock.InputBlock(0.2f), () => UIWaitBlock.goUI),
            ["wait block"] = (() => UIWaitBlock.AwaitAnswer("x"), () => UIWaitBlock.goUI),
        };
    }

    /// <summary>
    /// Shows an empty error message first if the HUD node is not alive, since there would be
    /// nothing to search in. The result is null if the path is not found.
    /// </summary>
    static Node? Hud(string path)
    {
        if (!HUDInfo.Instance.goUIInfo.IsAlive())
            HUDInfo.ShowErrorMsg("");
        return HUDInfo.Instance.goUIInfo!.Find(path);
    }

    /// <summary>
    /// Puts the message straight into the list and then calls the background button's handler, so
    /// the notice comes from the waiting list and not from a fresh request.
    /// </summary>
    static void ShowWaitingNotice()
    {
        var notices = Hud("")!.Get<UIHUDNotifyText>()!;
        notices.lstMsg.Add(new() { msg = "x" });
        notices.OnBtnBG();
    }

    [Theory]
    [InlineData("start")]
    [InlineData("clear")]
    [InlineData("combo kill")]
    [InlineData("shout")]
    [InlineData("ultimate")]
    [InlineData("summon")]
    [InlineData("boss")]
    [InlineData("message")]
    [InlineData("waiting notice")]
    [InlineData("banner")]
    [InlineData("loss of power")]
    [InlineData("gains")]
    [InlineData("side tip")]
    [InlineData("block of touches")]
    [InlineData("wait block")]
    public void It_does_not_stay_on_the_screen(string what)
    {
        var (show, seen) = shown[what];
        // A missing node counts as not seen, so it makes no difference whether a thing is
        // destroyed or switched off at its end.
        bool IsSeen() => seen() is { IsLive: true };
        show();
        Assert.True(IsSeen());
        Seconds(0.5f);
        canvas.Active = false;
        Seconds(0.1f);
        canvas.Active = true;
        Seconds(LongerThanAll);
        Assert.False(IsSeen(), "It was hidden half-way");

        // The second situation begins with the thing already gone, which the assertion above has
        // ensured. Nothing is asserted between the request and the long wait.
        canvas.Active = false;
        show();
        canvas.Active = true;
        Seconds(LongerThanAll);
        Assert.False(IsSeen(), "It was asked for while the interface was hidden");
    }
}
