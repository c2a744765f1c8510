namespace Orvel.Tests;

/// <summary>An interface with a finger on it, and an object that writes down the messages it gets.</summary>
public abstract class TouchStage : UiStage
{
    const float Frame = 0.05f;

    readonly InputFrame hand = new();
    protected readonly Listener heard;

    protected TouchStage() => heard = new Node("Listener").Add<Listener>();

    /// <summary>Writes down what the widgets of these tests send by name.</summary>
    public sealed class Listener : Component
    {
        readonly List<string> lines = [];

        public void Began(object? what = null) => lines.Add(Line("Began", what));

        public void Went(object? what = null) => lines.Add(Line("Went", what));

        public void Ended(object? what = null) => lines.Add(Line("Ended", what));

        static string Line(string name, object? what) => what is Vector2 way ? $"{name} {way.X:0.#} {way.Y:0.#}" : name;

        public string Take()
        {
            string all = string.Join(", ", lines);
            lines.Clear();
            return all;
        }
    }

    /// <summary>A widget that can be touched.</summary>
    protected T Widget<T>(float width = 100, float height = 100, float x = 0, float y = 0)
        where T : Component, new()
    {
        var node = new Node(typeof(T).Name, canvas);
        var rect = node.Add<UiRect>();
        rect.Anchored = new(x, y);
        rect.SizeOffset = new(width, height);
        node.Add<Image>();
        return node.Add<T>();
    }

    /// <summary>A script that writes down the calls of these members.</summary>
    protected UILuaNode Script(params string[] members)
    {
        LuaClass("TestLua", members);
        var node = new Node("Script").Add<UILuaNode>();
        node.InitScriptObject("TestLua");
        return node;
    }

    /// <summary>One frame with the finger on the canvas, at this offset from its middle.</summary>
    protected void Touch(float x, float y, float delta = Frame)
    {
        hand.Clear();
        hand.Fingers.Add(new() { Id = 0, Position = new(Draw.Width / 2f + x, Draw.Height / 2f + y) });
        Input.Feed(hand);
        engine.Step(delta);
    }

    /// <summary>One frame with these keys down.</summary>
    protected void Keys(params Key[] keys)
    {
        hand.Clear();
        hand.Keys.UnionWith(keys);
        Input.Feed(hand);
        engine.Step(Frame);
    }

    protected void Lift(float delta = Frame)
    {
        hand.Clear();
        Input.Feed(hand);
        engine.Step(delta);
    }

    protected void Hold(float seconds, float x = 0, float y = 0)
    {
        for (int n = (int)MathF.Round(seconds / Frame); n > 0; n--)
            Touch(x, y);
    }

    protected void Tap(float x = 0, float y = 0)
    {
        Touch(x, y, 0);
        Lift(0);
    }
}
