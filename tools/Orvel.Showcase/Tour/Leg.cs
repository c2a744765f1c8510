using System.Numerics;
using System.Text.Json;
using Orvel.Desktop;
using Vorn;
using Vorn.Desktop;

namespace Orvel.Showcase;

/// <summary>
/// One leg of the tour: a piece of the game, played through real input by a new player, with checks and pictures.
/// <see cref="Play"/> yields a <see cref="Step"/> to wait for it, or a sequence of steps to play it.
/// </summary>
abstract partial class Leg
{
    /// <summary>A picture with fewer colours shows nothing.</summary>
    const int LeastColors = 200;

    /// <summary>
    /// Buttons ignore a tap before this second of the program: they take it for the bounce of an earlier one.
    /// </summary>
    const float FirstTap = 1;

    int pictures;

    /// <summary>"tile-market" for the class TileMarketLeg.</summary>
    public string Name => JsonNamingPolicy.KebabCaseLower.ConvertName(GetType().Name[..^nameof(Leg).Length]);

    public Tour Tour { get; set; } = null!;
    protected TourHand Hand => Tour.Hand;
    protected DesktopPlatform Window => Tour.Game.Window;

    /// <summary>True for a leg that meets the guides and the locked doors; all others start past them.</summary>
    public virtual bool MeetsGuides => false;

    /// <summary>The leg's language when none is asked for. A few legs take Chinese, so that both are seen.</summary>
    public virtual string Language => Game.English;

    /// <summary>Called before the game starts. The data folder of the options exists, and is empty.</summary>
    public virtual void Prepare(ShowOptions options) { }

    public abstract IEnumerable<object> Play();

    /// <summary>Keeps a picture of the screen, numbered in the order of the leg.</summary>
    public IEnumerable<object> Picture(string name)
    {
        Window.Draws = true;
        int frame = Clock.Frame + Shots.Settling;
        yield return new Step($"the picture {name} is drawn", () => Clock.Frame >= frame);

        pictures++;
        Texture picture = Shots.Save(Path.Combine(Tour.Folder, $"{pictures:D2}-{name}.png"));
        Window.Draws = Window.IsWatched;
        var colors = new HashSet<int>();
        for (int i = 0; i < picture.Width * picture.Height && colors.Count <= LeastColors; i++)
            colors.Add(BitConverter.ToInt32(picture.Pixels!, i * 4));
        Check(colors.Count > LeastColors, $"{name} shows more than {colors.Count} colours");
    }

    protected static Step Until(string what, Func<bool> done, float seconds = 60) => new(what, done, seconds);

    /// <summary>
    /// Lets the game's time pass, which may run faster than the server's. Use <see cref="Until"/> to wait for an answer
    /// of the server.
    /// </summary>
    protected static Step Pause(float seconds)
    {
        int end = FrameIn(seconds);
        return new($"{seconds} s pass", () => Clock.Frame >= end, seconds + 10, Quick: true);
    }

    /// <summary>
    /// The frame that comes this many seconds from now. Legs count in frames, as the rounding of summed seconds depends
    /// on how long the game has run.
    /// </summary>
    protected static int FrameIn(float seconds) => Clock.Frame + (int)MathF.Ceiling(seconds * Tour.FrameRate - 0.01f);

    protected static void Check(bool holds, string what)
    {
        if (!holds)
            throw new InvalidOperationException($"expected: {what}");
    }

    /// <summary>Lets warnings and errors with this text pass: the leg is about to cause them on purpose.</summary>
    protected void ExpectInLog(string text) => Tour.Log.Expect(text);

    /// <inheritdoc cref="TourHand.Find"/>
    protected static Node? Find(string path) => TourHand.Find(path);

    /// <summary>The first visible widget at or below this part that passes a test.</summary>
    protected static Node? Widget<T>(string path, Predicate<T> test)
        where T : Component
    {
        var all = new List<T>();
        Find(path)?.AllBelow(all);
        return all.Find(test)?.Node;
    }

    protected static Step Shown(string path) => Until($"{path} is shown", () => Find(path) != null);

    protected static Step Gone(string path) => Until($"{path} is gone", () => Find(path) == null);

    /// <summary>The texts of all visible labels at and below this part, one to a line.</summary>
    protected static string TextOf(string path) =>
        string.Join('\n', TourHand.Labels(Find(path)).Select(label => label.Text));

    /// <summary>Waits for the part to appear, come to rest and take a click, then taps its middle.</summary>
    protected IEnumerable<object> Tap(string path) => Tap(path, () => Find(path));

    protected IEnumerable<object> Tap(string what, Func<Node?> part)
    {
        Vector2? last = null;
        yield return Until(
            $"{what} stands still and uncovered, to be tapped",
            () =>
            {
                Node? target = part();
                Vector2? at = TourHand.Middle(target);
                bool still = at == last;
                last = at;
                return Clock.Now > FirstTap && still && Uncovered(target) != null && Canvas.TakesClickAt(at!.Value);
            }
        );

        Hand.Touch(1, last!.Value);
        yield return Pause(0.08f);
        Hand.Lift(1);
        yield return Pause(0.15f);
    }

    /// <summary>Scrolls a list down by half its height, by dragging it up.</summary>
    protected IEnumerable<object> DrawUp(string list)
    {
        var (low, high) = TourHand.Span(Find(list))!.Value;
        Hand.Touch(1, (low + high) / 2);
        yield return Pause(0.1f);
        Hand.Touch(1, new((low.X + high.X) / 2, high.Y));
        yield return Pause(0.1f);
        Hand.Lift(1);
        yield return Pause(1);
    }

    /// <summary>Taps a text box and types into it.</summary>
    protected IEnumerable<object> Type(string path, string text)
    {
        yield return Tap(path);
        Hand.Type(text);
        yield return Pause(0.1f);
    }

    /// <summary>Holds a key for a while, and lets it go.</summary>
    protected IEnumerable<object> Hold(Key key, float seconds = 0.05f)
    {
        Hand.Hold(key);
        yield return Pause(seconds);
        Hand.Release(key);
        yield return Pause(0.02f);
    }

    protected IEnumerable<object> Back()
    {
        Hand.Press(Key.Escape);
        yield return Pause(0.6f);
    }

    protected IEnumerable<object> Resize(int width, int height)
    {
        Window.Resize(width, height);
        yield return Pause(0.5f);
    }

    /// <summary>The middle of a part, if a tap there reaches it.</summary>
    protected static Vector2? Uncovered(Node? part) =>
        TourHand.Middle(part) is { } at && IsWithin(Canvas.NodeAt(at), part!) ? at : null;

    static bool IsWithin(Node? node, Node whole)
    {
        while (node != null && node != whole)
            node = node.Parent;
        return node != null;
    }
}
