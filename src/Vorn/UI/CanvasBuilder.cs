namespace Vorn;

/// <summary>
/// Adds the meshes of the canvases to a draw list. To be called for each camera, after <see cref="Canvas.UpdateAll"/>.
/// </summary>
static class CanvasBuilder
{
    /// <summary>
    /// Appends an item for each mesh that the camera shows. Within one order, the items must be drawn in this sequence.
    /// The textures of a mesh are in the item's block: "_MainTex", and with <see cref="CanvasWorld.Plain"/> up to seven
    /// more, from "_Picture1" on. X of <see cref="Mesh.LightUvs"/> is the number of each vertex's texture; 0 is
    /// "_MainTex".
    /// </summary>
    internal static void AddItems(Camera camera, List<DrawItem> into) =>
        Engine.Current?.Canvases.AddItems(camera, into);
}
