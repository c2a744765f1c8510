using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A careless player: taps, drags, keys and window sizes at random. Like every leg it fails on a complaint in the log,
/// and also when no way leads back to the lobby.
/// </summary>
abstract class RandomLeg : Leg
{
    /// <summary>The most tries to get back to the lobby. Each is a tap or the back key.</summary>
    const int Patience = 200;

    static readonly Key[] keys = [.. Enum.GetValues<Key>().Where(key => key != Key.None)];
    static readonly Key[] battleKeys =
    [
        Key.W,
        Key.A,
        Key.S,
        Key.D,
        Key.D,
        Key.J,
        Key.J,
        Key.H,
        Key.U,
        Key.I,
        Key.O,
        Key.Space,
    ];
    static readonly string[] texts =
    [
        "a",
        " ",
        "窑火",
        "hi; there",
        "<color=#F85B5B>",
        "{0}%s",
        "-1",
        "😀",
        new('x', 300),
    ];
    static readonly (int Width, int Height)[] sizes = [(1280, 720), (960, 720), (1680, 720), (640, 360)];

    /// <summary>The buttons that lead towards the lobby, in the order in which a player would take them.</summary>
    static readonly string[] waysHome =
    [
        "UILogin/Start",
        "UINPCDialog/Skip",
        "UIResult/Back",
        "UIPause/Leave",
        "UIMessageBox/Yes",
    ];

    Random random = null!;

    protected int Rounds { get; private set; }

    static bool IsHome =>
        Lobby.UI != null && OpenForm == null && !UIMessageBox.IsActive() && Uncovered(Find("UILobby/Fight")) != null;
    static bool AsksToQuit => UIMessageBox.IsActive() && UIMessageBox.mInstance!.mCurMsg?.txt == "确定要退出游戏吗？";

    public override void Prepare(ShowOptions options)
    {
        base.Prepare(options);
        random = new Random(options.Seed);
        Rounds = options.Rounds;
    }

    /// <summary>Logs in, and sets the scene: the player may go everywhere and has something to spend.</summary>
    protected IEnumerable<object> Arrive()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof, NightFair);
        yield return HaveItem(Codes.ITEM_GOLD, 5000);
        yield return GoHome();
    }

    protected IEnumerable<object> Fiddle(int actions)
    {
        for (int i = 0; i < actions; i++)
            yield return AsksToQuit ? Back() : Anything();
        Hand.LiftAll();
    }

    protected IEnumerable<object> GoHome()
    {
        for (int tries = 0; tries < Patience; tries++)
        {
            yield return Answered();
            yield return Pause(0.5f);
            if (IsHome)
            {
                // A stage that the player has entered may still be on its way.
                yield return Pause(2);
                if (IsHome)
                    yield break;
            }

            Vector2? way = waysHome.Select(path => Uncovered(Find(path))).FirstOrDefault(at => at != null);
            if (way != null && !AsksToQuit)
                yield return Touch(way.Value);
            else if (AsksToQuit || tries % 3 != 2)
                yield return Back();
            else
                yield return TapAnyButton();
        }

        Check(false, "there is a way back to the lobby");
    }

    IEnumerable<object> Anything()
    {
        if (TextBox.Focused != null && random.Next(2) == 0)
            return Write(Pick(texts));
        if (Battle.Cur != null && UIView.Cur?.GetActiveForm() == null && random.Next(4) > 0)
            return Hold(Pick(battleKeys), random.NextSingle() * 0.6f);

        return random.Next(100) switch
        {
            < 66 => TapAnyButton(),
            < 74 => Touch(Anywhere()),
            < 82 => Drag(Anywhere(), Anywhere()),
            < 88 => TapTwoAtOnce(),
            < 95 => Hold(Pick(keys)),
            < 98 => Back(),
            _ => ResizeTo(Pick(sizes)),
        };
    }

    IEnumerable<object> Write(string text)
    {
        Hand.Type(text);
        yield return Pause(0.05f);
    }

    IEnumerable<object> ResizeTo((int Width, int Height) size) => Resize(size.Width, size.Height);

    IEnumerable<object> TapAnyButton() => Touch(AnyButton());

    IEnumerable<object> TapTwoAtOnce()
    {
        Hand.Touch(2, AnyButton());
        yield return Touch(AnyButton());
    }

    IEnumerable<object> Touch(Vector2 at) => Drag(at, at);

    IEnumerable<object> Drag(Vector2 from, Vector2 to)
    {
        Hand.Touch(1, from);
        yield return Pause(0.03f);
        Hand.Touch(1, to);
        yield return Pause(0.03f);
        Hand.LiftAll();
        yield return Pause(random.Next(3) == 0 ? 0.02f : 0.35f);
    }

    Vector2 AnyButton() => Buttons() is { Count: > 0 } buttons ? TourHand.Middle(Pick(buttons))!.Value : Anywhere();

    Vector2 Anywhere() => new(random.NextSingle() * Draw.Width, random.NextSingle() * Draw.Height);

    T Pick<T>(IReadOnlyList<T> all) => all[random.Next(all.Count)];
}
