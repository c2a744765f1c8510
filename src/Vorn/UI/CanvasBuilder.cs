namespace Vorn;

/// <summary>Gives the draw list what the canvases show. Its builder calls this once for each camera, after <see cref="Canvas.UpdateAll"/>.</summary>
static class CanvasBuilder
{
    /// <summary>
    /// Appends an item for each mesh of the canvases that the camera shows. Items of one order stay in this sequence and come
    /// after the renderers of that order. They have two sides and no depth; their picture is "_MainTex" in the item's block.
    /// </summary>
    internal static void AddItems(Camera camera, List<DrawItem> into) => Engine.Current?.Canvases.AddItems(camera, into);
}
