/*
 * Builds the scene that the interface tests share, and helpers to fill it. The constructor makes
 * the root with its camera and canvas, then a UIView with its two anchors for forms. Tests add
 * widgets with Stretch and Make, supply trees through Template and let time go by with Pass.
 * Classes made by LuaClass write their calls into one global Lua table, which Told reads and
 * empties.
 */
namespace Orvel.Tests;

/// <summary>A scene with the interface's root, a view on it, and bundles of templates as they are downloaded.</summary>
public abstract class UiStage : CleanState
{
    protected readonly UIView view;
    protected readonly Node canvas;
    protected readonly Node anchor;

    protected UiStage()
    {
        canvas = Root();
        anchor = Stretch("Anchor_Center_Up", canvas);
        view = Stretch("View", canvas).Add<UIView>();
        view.trAnchorForm = Stretch("Forms", view.Node);
        view.trAnchorFormModal = Stretch("Modal", view.Node);
    }

    /// <summary>Makes what the client looks for in every scene, and returns the parent of whole screens.</summary>
    internal static Node Root()
    {
        var root = new Node("UIRoot") { LocalPosition = new(0, 500, 0) };
        var eye = new Node("Camera", root) { Layer = Layers.Number("GUI") }.Add<Camera>();
        eye.Ortho = true;
        eye.OrthoSize = 5;
        // Inactive while it is put together, so that the canvas has its camera before it is
        // activated.
        var main = new Node("Canvas_Main", root) { Active = false };
        main.Add<CanvasFit>();
        main.Add<Canvas>().Camera = eye;
        main.Active = true;
        return Stretch("Canvas_Fit", main);
    }

    protected internal static Node Stretch(string name, Node parent)
    {
        var node = new Node(name, parent);
        var rect = node.Add<UiRect>();
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        return node;
    }

    protected internal static T Make<T>(
        string name,
        Node parent,
        float width = 100,
        float height = 100,
        float x = 0,
        float y = 0
    )
        where T : Component, new()
    {
        var node = new Node(name, parent);
        var rect = node.Add<UiRect>();
        rect.Anchored = new(x, y);
        rect.SizeOffset = new(width, height);
        // If T is UiRect, the rect just added is the result and no second one is made.
        return rect as T ?? node.Add<T>();
    }

    /// <summary>Puts a bundle of templates where a patch would.</summary>
    protected internal static void Download(string file, params (string File, string Text)[] assets) =>
        LocalFileUtils.CacheFileLocal("/" + file, Zip(assets));

    /// <summary>
    /// Only the file name is in lower case: Switch becomes ui/switch.bytes with Switch.node.json in
    /// it.
    /// </summary>
    protected internal static void Template(string name, string tree) =>
        Download($"ui/{name.ToLowerInvariant()}.bytes", (name + ".node.json", tree));

    protected internal static object? Lua(string source)
    {
        Assert.True(ScriptMgr.Instance.ScriptDoString(source, out object? result));
        return result;
    }

    /// <summary>A script class whose instances write down the calls of these members.</summary>
    protected internal static void LuaClass(string name, params string[] members)
    {
        Lua(
            $"told = told or {{}} {name} = {{}} function {name}.new(n) return setmetatable({{mt = {name}, node = n}}, {{__index = {name}}}) end"
        );
        // Each call becomes one line, the member's name and its arguments with spaces between.
        // ipairs stops at the first nil, so arguments after one are not written.
        foreach (string member in members)
            Lua(
                $"function {name}:{member}(...) local t = {{'{member}'}} for _, v in ipairs({{...}}) do t[#t + 1] = tostring(v) end told[#told + 1] = table.concat(t, ' ') end"
            );
    }

    protected internal static string Told()
    {
        string told = (string)Lua("local t = table.concat(told, ', ') told = {} return t")!;
        return told;
    }

    protected void Pass(float seconds, float delta = 0.05f)
    {
        // Rounding keeps a float quotient just below a whole number from losing a frame. Zero
        // seconds runs none.
        for (int n = (int)MathF.Round(seconds / delta); n > 0; n--)
            engine.Step(delta);
    }
}
