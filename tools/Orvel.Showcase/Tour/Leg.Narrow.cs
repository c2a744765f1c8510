using Vorn;

namespace Orvel.Showcase;

// Pictures of screens in a window of 4 : 3.
abstract partial class Leg
{
    protected const int NarrowWidth = 960;
    protected const int NarrowHeight = 720;

    /// <summary>A picture of a screen as it is, and one in the narrow window.</summary>
    protected IEnumerable<object> WideAndNarrow(string name) => [Picture(name), NarrowPicture(name)];

    /// <summary>
    /// Takes a picture in the narrow window. Fails if that pushes a button, or a text of the open form, over the sides.
    /// </summary>
    protected IEnumerable<object> NarrowPicture(string name)
    {
        var (width, height) = (Window.Width, Window.Height);
        var texts = TourHand.Labels(OpenForm?.Node).Select(label => label.Node);
        Node[] parts = [.. Buttons().Concat(texts).Where(IsBetweenTheSides)];
        yield return Resize(NarrowWidth, NarrowHeight);
        yield return Picture(name + "-narrow");
        var cut = parts.Where(part => part.IsLive && !IsBetweenTheSides(part)).Select(part => part.Name).ToList();
        Check(cut.Count == 0, $"the narrow window has room for {string.Join(", ", cut)} of {name}");
        yield return Resize(width, height);
    }

    /// <summary>All that takes a tap at this moment, in the order of the scene.</summary>
    protected static List<Node> Buttons()
    {
        var components = new List<Component>();
        Scenes.All(components);
        return
        [
            .. components
                .Where(part => part is IPointerClick or IPointerDown)
                .Select(part => part.Node)
                .Distinct()
                .Where(node => Uncovered(node) != null),
        ];
    }

    static bool IsBetweenTheSides(Node part) =>
        TourHand.Span(part) is var (low, high) && low.X >= -1 && high.X <= Draw.Width + 1;
}
