/*
 * Points the canvases with the clock's delta, creating their world on first use.
 */
namespace Vorn;

public sealed partial class Engine
{
    CanvasWorld? canvases;
    internal CanvasWorld Canvases => canvases ??= new CanvasWorld();

    partial void RoutePointers() => Canvases.Point(Clock.Delta);
}
