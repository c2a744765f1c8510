namespace Vorn;

/// <summary>
/// Gives the draw list what the canvases show. Its builder calls this once for each camera, after
/// <see cref="Canvas.UpdateAll"/>.
/// </summary>
static class CanvasBuilder
{
    /// <summary>
    /// Appends an item for each mesh of the canvases that the camera shows. Items of one order stay in this sequence
    /// and come after the renderers of that order, except those of a later queue. Their textures are in the item's
    /// block: "_MainTex", and for the plain material also "_Picture1" and so on. There the first of a vertex's second
    /// texture coordinates is the number of its texture. The plain material is drawn from both sides and without depth.
    /// </summary>
    internal static void AddItems(Camera camera, List<DrawItem> into) =>
        Engine.Current?.Canvases.AddItems(camera, into);
}
