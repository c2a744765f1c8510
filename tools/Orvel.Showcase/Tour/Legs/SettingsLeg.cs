/*
 * Plays the tour's way through a patched login and the settings screen. Prepare builds the patch
 * before the game runs, and Play then checks what it brought: the sprite right after the login,
 * and the suggested name in Naming and later on two lobby labels. GiftCode and Feedback work on
 * the open settings screen, so they come before the step back to the lobby. Update opens the
 * settings anew and comes last, because it ends with the player logged out.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A patch with its progress, then a name that it brought, a gift code, feedback and the check for updates.
/// </summary>
sealed class SettingsLeg : TownLeg
{
    const string Hud = "UIHudMsg";

    /// <summary>The only name that is suggested after the patch.</summary>
    static string PatchedName => LanguageDefs.sLanguageName == null ? "晚窑老翁" : "Dusk Elder";

    /// <summary>
    /// The patch brings other names to suggest, one more sprite on a sheet that the login shows, and files for the bar
    /// to count.
    /// </summary>
    public override void Prepare(ShowOptions options)
    {
        var patches = new PatchFolder(options);
        // The old table is ignored and replaced by one row, so a suggestion can only join 晚窑 and
        // 老翁, which is what PatchedName expects.
        patches.Change("conf/table.bytes", ("RandName", _ => "first\tlast\n晚窑\t老翁\n"));
        patches.Change(
            "atlas/atlastheme.bytes",
            ("Theme", list => list.Replace("\"panel\"", "\"new\":{\"rect\":[0,0,8,8]},\"panel\""))
        );
        for (int i = 0; i < 7; i++)
            patches.Add($"filler{i}", [(byte)i]);
        patches.List();
    }

    public override IEnumerable<object> Play()
    {
        // A missing login screen or bar gives null, which fails the pattern, so the wait simply
        // goes on. The upper bound keeps a finished bar from passing as a patch under way.
        yield return Until("the bar shows the patch under way", () => UILogin.Cur?.imLoad?.Value is > 0.3f and < 1);
        yield return Picture("patch");
        yield return LogIn();
        Check(AtlasCache.Instance.GetAtlas("Theme")?.Get("new") != null, "the new picture is there at once");
        yield return Tap("UILobby/UISettings");
        yield return Naming();
        yield return GiftCode();

        yield return Feedback();
        yield return WideAndNarrow("settings");
        yield return Back();
        yield return Reads("UILobby/User", PatchedName);
        yield return Reads("UILobby/Corner", PatchedName);
        yield return Picture("item-message");
        yield return Update();
    }

    IEnumerable<object> Naming()
    {
        // Both names must be refused, a blank one and one that is taken, before the suggested name
        // is accepted. The taken name goes through Said, so that it is typed in the language of
        // the running tour.
        foreach (var (name, reason) in new[] { (" ", "先写点什么"), (Said("阿瓦"), "这个名字有人用了。") })
        {
            yield return Retype("UISettings/Naming/Input", name);
            yield return Tap("UISettings/Naming/Send");
            yield return Reads(Hud, reason);
        }

        yield return Tap("UISettings/Suggest");
        yield return Tap("UISettings/Naming/Send");
        yield return Reads(Hud, "名字改好了");
        Check(Record.Name.ToStringUtf8() == PatchedName, "the server has the name that the patch brought");
    }

    IEnumerable<object> GiftCode()
    {
        long before = Owned(Codes.ITEM_YUANBAO);
        TextBox box = Find("UISettings/Gift/Input")!.Get<TextBox>()!;
        yield return Redeem("A&B", "没有这个兑换码。");
        Check(box.Text == "A&B", "a wrong code stays, to be mended");
        yield return Redeem("kilnfire", "兑换成功");
        Check(box.Text == "", "the right one is gone");
        yield return CloseGains();
        // The same code in capitals counts as used, so case makes no second code. The sum below
        // proves it: two accepted codes would add 60 instead of 30.
        yield return Redeem("KILNFIRE", "这个兑换码你已经用过了。");
        Check(Owned(Codes.ITEM_YUANBAO) == before + 30, "the gift came once");
    }

    /// <summary>Sends a text that is longer than its box, longer than allowed, and has a tag in it.</summary>
    IEnumerable<object> Feedback()
    {
        const string Box = "UISettings/Feedback/Input";
        const int Longest = 120;
        // Both texts have 126 characters, so 6 are cut at the limit of 120. The Chinese one has 30
        // up to its first comma and 6 times 16 after it. A changed text must stay longer than
        // Longest, or the box does not fill and the slice below throws.
        string text =
            LanguageDefs.sLanguageName == null
                ? "<color=#ff0000>多来几个罐子</color>，"
                    + string.Concat(Enumerable.Repeat("晚上的火再旺一点，故事再长一点。", 6))
                : "<color=#ff0000>More pots</color>, please, and a longer evening at the fire, so that nobody has to leave before the last story.";
        yield return Type(Box, text);
        Check(Find(Box)!.Get<TextBox>()!.FullSign!.IsLive, "the box says that it is full");
        yield return Picture("feedback-full");
        yield return Hold(Key.Home);
        yield return Picture("feedback-tag");
        yield return Tap("UISettings/Feedback/Send");
        yield return Reads(Hud, "收到了，谢谢！");
        // Single throws unless exactly one feedback has arrived, so this also proves that one tap
        // sent one message.
        string? arrived = JsonValue.Parse(Server.Feedback().Single())?.Member("content")?.Text;
        Check(arrived == text[..Longest], $"the server has the feedback as it was typed, not {arrived}");
    }

    IEnumerable<object> Redeem(string code, string answer)
    {
        yield return Retype("UISettings/Gift/Input", code);
        yield return Tap("UISettings/Gift/Send");
        yield return Reads(Hud, answer);
    }

    /// <summary>The second check is still under way when the player logs out.</summary>
    IEnumerable<object> Update()
    {
        yield return Tap("UILobby/UISettings");
        yield return Tap("UISettings/Update");
        yield return Reads("UIMessageBox", "已经是最新");
        yield return Tap("UIMessageBox/Yes");

        // The fault has to be in place before the tap, so that the second check gets no answer and
        // is still pending during the logout.
        var web = new FaultyWeb { Path = "patch.xml", Fault = FaultyWeb.Silence };
        yield return Tap("UISettings/Update");
        yield return Back();
        yield return LogOut();
        yield return Shown("Anchor_Center_Up/UIAutoUpdate");
        yield return Picture("update-goes-on");
        Check(web.Hits == 1, "the list was asked for");
    }
}
