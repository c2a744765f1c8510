using Vorn;

namespace Orvel.Showcase;

/// <summary>What the legs about the login, mail, friends, chat and settings share.</summary>
abstract class TownLeg : Leg
{
    protected static string Said(string text) => DirectTranslationMgr.Find(text);

    /// <summary>Waits until a label at or below this part has the text, as it was set or as it is translated.</summary>
    protected static Step Reads(string path, string text) => Until($"{path} reads {text}", () => Has(Find(path), text));

    protected static Step Dot(string door, bool isOn) =>
        Until(
            $"the dot on {door} is {(isOn ? "on" : "off")}",
            () => Find($"UILobby/{door}/Dot")?.Get<Image>()?.Active == isOn
        );

    /// <summary>The row of a list that has this text.</summary>
    protected static Node? Row(string list, string text)
    {
        Node? rows = Find(list);
        return Enumerable
            .Range(0, rows?.ChildCount ?? 0)
            .Select(i => rows!.Child(i))
            .FirstOrDefault(row => Has(row, text));
    }

    protected IEnumerable<object> TapInRow(string list, string text, string button) =>
        Tap($"{button} beside {text}", () => Row(list, text)?.Find(button));

    /// <summary>Deletes the text of a text box, and types another.</summary>
    protected IEnumerable<object> Retype(string path, string text)
    {
        yield return Tap(path);
        for (int left = Find(path)!.Get<TextBox>()!.Text.Length; left > 0; left--)
            yield return Hold(Key.Backspace);
        Hand.Type(text);
        yield return Pause(0.3f);
    }

    /// <summary>Waits a second, then closes the message boxes that are open.</summary>
    protected IEnumerable<object> CloseGains()
    {
        yield return Pause(1);
        while (Find("UIGainAwards") != null || UIMessageBox.IsActive())
            yield return Back();
    }

    protected long Owned(int kind) => Record.Item.Where(item => item.Idx == kind).Sum(item => item.Num);

    protected static bool Has(Node? part, string text) =>
        TourHand.Labels(part).Any(label => label.Text.Contains(text) || label.ShownText.Contains(Said(text)));
}
