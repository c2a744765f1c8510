namespace Orvel.Tests;

/// <summary>The base of tests of small widgets without a canvas, which show things to a known player.</summary>
public abstract class LobbyParts : KnownUser
{
    protected static T New<T>(Node? parent = null)
        where T : Component, new() => new Node(typeof(T).Name, parent).Add<T>();

    /// <summary>
    /// Adds a component to an inactive node, and activates that once the fields are set, as with a template.
    /// </summary>
    protected static T New<T>(Action<T> author)
        where T : Component, new()
    {
        var part = new Node(typeof(T).Name) { Active = false }.Add<T>();
        author(part);
        part.Node.Active = true;
        return part;
    }

    protected static UITextLocalize Text => New<UITextLocalize>();
    protected static UIChildrenSwitcher Switcher => New<UIChildrenSwitcher>(part => part.nMaxStates = 8);

    protected static UIList Rows<T>()
        where T : UIListItem, new() => Rows<T>(_ => { });

    protected static UIList Rows<T>(Action<T> author)
        where T : UIListItem, new() =>
        New<UIList>(list =>
        {
            var row = new Node("Row", list.Node);
            row.Add<UiRect>();
            author(row.Add<T>());
        });

    protected static UILuaNode Script(params string[] members)
    {
        UiStage.LuaClass("TestLua", members);
        var node = New<UILuaNode>();
        node.InitScriptObject("TestLua");
        return node;
    }

    /// <summary>
    /// The script's members that were called since this was last asked, with their arguments; those that contain a "."
    /// or ":" are skipped.
    /// </summary>
    protected static string Told() =>
        string.Join(
            ", ",
            UiStage
                .Told()
                .Split(", ")
                .Select(line =>
                    string.Join(' ', line.Split(' ').Where(word => !word.Contains('.') && !word.Contains(':')))
                )
        );

    protected void Own(int idx, long num, long id = 0) =>
        Push(
            new Entity.Item
            {
                Id = id != 0 ? id : idx,
                Pid = 7,
                Idx = idx,
                Num = num,
            }
        );
}
