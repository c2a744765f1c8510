namespace Vorn;

/// <summary>
/// Gives the draw list what the canvases show. Its builder calls this once for each camera, after
/// <see cref="Canvas.UpdateAll"/>.
/// </summary>
static class CanvasBuilder
{
    /// <summary>
    /// Appends an item for each mesh of the canvases that the camera shows. Items of one order stay in this sequence
    /// and come after the renderers of that order. They have two sides and no depth. Their pictures are in the item's
    /// block: "_MainTex", and for plain ones "_Picture1" and so on, chosen by the first of the corner's second texture
    /// coordinates.
    /// </summary>
    internal static void AddItems(Camera camera, List<DrawItem> into) =>
        Engine.Current?.Canvases.AddItems(camera, into);
}
