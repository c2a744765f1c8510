using Vorn;

namespace Orvel.Showcase;

/// <summary>A leg with the ids of some items, and with steps to use and check items.</summary>
abstract class GoodsLeg : Leg
{
    protected const int Coin = Codes.ITEM_GOLD;
    protected const int Jade = Codes.ITEM_YUANBAO;
    protected const int Energy = Codes.ITEM_STRENGTH;
    protected const int Clay = 40001;
    protected const int Glaze = 40002;
    protected const int Cloth = 40003;
    protected const int Cake = 50001;
    protected const int Wraps = 10501;
    protected const int GlazedWraps = 10502;
    protected const int GlazedFans = 10602;
    protected const int GlazedHammer = 10702;
    protected const int FlameDress = 10552;

    // The sprites of a button that buys or makes something: when it can, when the player has too little for it, and
    // when it is impossible.
    protected const string Ready = "button_main";
    protected const string Short = "button";
    protected const string Off = "button_off";

    /// <summary>The hero on the lobby's rug.</summary>
    protected static UIPlayer3D Figure => Find("SceneRoot/Hero")!.Get<UIPlayer3D>()!;

    /// <summary>How many items of this kind the player has on the server.</summary>
    protected long Owned(int kind) => Record.Item.Where(item => item.Idx == kind).Sum(item => item.Num);

    /// <summary>Sets the scene: the player has exactly this many.</summary>
    protected IEnumerable<object> HaveExactly(int kind, int count) => HaveItem(kind, count - (int)Owned(kind));

    /// <summary>Waits until server and client agree on this count.</summary>
    protected Step Owns(int kind, long count) =>
        Until($"the player has {count} of {kind}", () => Owned(kind) == count && Me.mPackage.GetItemNum(kind) == count);

    /// <summary>
    /// Waits until a label at or below this part has the text, in Chinese or translated. Most labels keep the Chinese
    /// text and only show its translation, but some widgets set the translation.
    /// </summary>
    protected static Step Reads(string path, string text) =>
        Until(
            $"{path} reads {text}",
            () =>
                TextOf(path) is var read
                && (
                    read.Contains(text, StringComparison.Ordinal)
                    || read.Contains(DirectTranslationMgr.Find(text), StringComparison.Ordinal)
                )
        );

    protected static Step Refused(string reason) => Reads("UIHudMsg/Notify", reason);

    protected static Step Looks(string button, string picture) => Looks(button, () => Find(button), picture);

    protected static Step Looks(string what, Func<Node?> button, string picture) =>
        Until(
            $"{what} looks like {picture}",
            () => button()?.Get<Image>()?.Sprite == AtlasCache.Instance.GetAtlas("Theme")!.Get(picture),
            10
        );

    protected static Step GainsGone() => Gone("UIHudMsg/Gains/Icon");

    protected static Node? ItemButton(string path, int kind) =>
        Widget<UIItemButton>(path, button => button.mItem?.idx == kind);

    protected IEnumerable<object> TapItem(string path, int kind) =>
        Tap($"item {kind} in {path}", () => ItemButton(path, kind));

    /// <summary>Waits until a button takes a second tap.</summary>
    protected static Step ButtonReady() => Pause(0.3f);

    /// <summary>Taps the button below a part that has this caption.</summary>
    protected IEnumerable<object> TapCaption(string path, string caption)
    {
        yield return ButtonReady();
        yield return Tap($"{caption} in {path}", () => Captioned(path, caption));
    }

    /// <summary>The button below a part that has this caption.</summary>
    protected static Node? Captioned(string path, string caption) =>
        Widget<Label>(path, label => label.Text == caption)?.Parent;

    /// <summary>The level of a piece of gear, as the server has it.</summary>
    protected int LevelOf(int kind) => Record.Item.Single(item => item.Idx == kind).Attr.Single().Lvl;

    /// <summary>Makes a thing on the open page of the workshop.</summary>
    protected IEnumerable<object> Make(int kind) =>
        [ButtonReady(), Tap($"the recipe of {kind}", () => MakeButton(kind))];

    protected static Node? MakeButton(int kind) => ItemButton("UIBag/Workshop", kind)?.Parent?.Find("Make");

    /// <summary>The items that can be drawn in the shop.</summary>
    protected static List<Config.ItemGroup.Types.Item> Lots =>
        ItemGroupConf.Instance.GetGroupConfList(Codes.EVENT_ITEM_BUY_GACHA, -1, -1)!;

    /// <summary>Checks that a draw brings one lot for its price.</summary>
    protected IEnumerable<object> DrawsOne(IEnumerable<object> draw)
    {
        var before = Lots.ToDictionary(lot => lot.ItemIdx, lot => Owned(lot.ItemIdx));
        before[Jade] -= 10;
        yield return draw;
        yield return Shown("UIHudMsg/Gains/Icon");
        Check(
            Lots.Count(lot => Owned(lot.ItemIdx) == before[lot.ItemIdx] + lot.ItemNumMin) == 1,
            "ten jade have brought one of the lots"
        );
    }

    /// <summary>Puts on an item of the open bag, by the button with this caption.</summary>
    protected IEnumerable<object> Wear(int kind, string caption)
    {
        int power = UserFunc.TotalCombat;
        yield return Tap("UIBag/GearTab");
        yield return TapItem("UIBag/Gear", kind);
        yield return TapCaption("UIItemView/Actions", caption);
        yield return Until(
            "the server has it on the hero",
            () => Record.Role.Any(role => role.Variable.Any(slot => slot.Val32 == kind))
        );
        yield return Until("he is stronger", () => UserFunc.TotalCombat > power);
        yield return Tap("UIItemView/Close");
    }
}
