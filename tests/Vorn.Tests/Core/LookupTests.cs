/*
 * Checks how components and nodes are looked up by type, path, name and tag, and which lookups
 * pass over inactive nodes. The constructor builds one tree for the tests: an inactive branch
 * "off" holding "cat", and an active branch "on" holding "deep". Types and tags occur in both
 * branches, so a wrong match gives a different object and not just null.
 */
namespace Vorn.Tests;

public class LookupTests : World
{
    interface ISpeaks { }

    class Animal : Component { }

    sealed class Cat : Animal, ISpeaks { }

    sealed class Rock : Component { }

    readonly Node root;
    readonly Node off;
    readonly Node deep;
    readonly Cat first;
    readonly Cat inner;
    readonly Rock rock;

    public LookupTests()
    {
        root = new Node("root");
        first = root.Add<Cat>();
        rock = root.Add<Rock>();
        // "off" must be made before "on": the tests reach "on" as child 1, and this node would be
        // the first hit for tag "t" if inactive nodes counted.
        off = new Node("off", root) { Active = false, Tag = "t" };
        off.Add<Rock>();
        inner = new Node("cat", off).Add<Cat>();
        deep = new Node("deep", new Node("on", root)) { Tag = "t" };
        deep.Add<Animal>();
    }

    [Fact]
    public void Components_are_found_by_class_base_class_and_interface()
    {
        Assert.Same(first, root.Get<ISpeaks>());
        Assert.Same(first, root.Get(typeof(Animal)));
        Assert.Null(off.Get<Animal>());
        // Below begins with the node itself, whereas Above begins with the parent: root does not
        // find its own cat, and inner finds the one on root.
        Assert.Same(first, root.Below<Animal>());
        Assert.Same(deep.Get<Animal>(), root.Child(1).Below<Animal>());
        Assert.Null(off.Below<Cat>());
        Assert.Same(inner, off.Below<Cat>(true));
        Assert.Same(inner, off.Below(typeof(Cat), true));
        Assert.Same(first, inner.Node.Above<Cat>());
        Assert.Same(rock, off.Above(typeof(Rock)));
        Assert.Null(root.Above<Cat>());

        var found = new List<Animal>();
        root.AllBelow(found);
        Assert.Equal([first, deep.Get<Animal>()!], found);
        // The list still holds the last result, and the other one starts with a stray entry. Both
        // are emptied before they are filled.
        Scenes.All(found, true);
        Assert.Equal([first, inner, deep.Get<Animal>()!], found);
        var rocks = new List<Component> { inner };
        Scenes.All(typeof(Rock), rocks, true);
        Assert.Equal([rock, off.Get<Rock>()!], rocks);
        // The destruction itself waits for the end of the frame, but Get passes over the component
        // at once.
        Engine.Destroy(first);
        Assert.Null(root.Get<Cat>());
    }

    [Fact]
    public void Nodes_are_found_by_path_name_and_tag()
    {
        Assert.Same(deep, root.Find("on/deep"));
        Assert.Same(inner.Node, root.Find("off/cat"));
        // An empty path means the node itself. A single name matches direct children only, with
        // regard to case.
        Assert.Same(root, root.Find(""));
        Assert.Null(root.Find("deep"));
        Assert.Null(root.Find("On"));
        // There are two children named "off" now, and only the second has "below". The search must
        // go on after the first one leads nowhere.
        new Node("below", new Node("off", root));
        Assert.NotNull(root.Find("off/below"));
        Assert.Null(Scenes.Find("cat"));
        Assert.Same(inner.Node, Scenes.Find("cat", true));
        Assert.Same(deep, Scenes.FindTagged("t"));
    }

    [Fact]
    public void Children_keep_their_order_until_it_is_changed()
    {
        var parent = new Node { LocalPosition = Vector3.One };
        foreach (string name in new[] { "a", "b", "c" })
            new Node(name, parent);
        Assert.Equal(Vector3.One, parent.Child(0).Position);
        // The order goes from "abc" to "cab"; then "a", now child 1, is sent to 99, which counts
        // as the last place and gives "cba".
        parent.Child(2).Index = 0;
        parent.Child(1).Index = 99;
        Assert.Equal("cba", string.Concat(Enumerable.Range(0, 3).Select(i => parent.Child(i).Name)));
        Assert.Equal(1, parent.Find("b")!.Index);
    }

    [Fact]
    public void A_node_made_by_the_last_hook_of_an_old_scene_does_not_reach_the_new_one()
    {
        Make(
            "old",
            null,
            (_, hook) =>
            {
                // This node is made while the old scene is being taken down, and it must go with
                // it.
                if (hook == "removed")
                    Make("leftover");
            }
        );
        Scenes.Define("next", () => Make("new"));
        Scenes.Load("next");
        Engine.Step(0.02f);
        var roots = new List<Node>();
        Scenes.Roots(roots);
        Assert.Equal("new", Assert.Single(roots).Name);
    }
}
