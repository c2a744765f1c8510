/*
 * Creates the engine's DrawWorld on first use and hands it the window check and the frame's
 * drawing.
 */
namespace Vorn;

public sealed partial class Engine
{
    DrawWorld? drawing;
    internal DrawWorld Drawing => drawing ??= new DrawWorld(this);

    partial void CheckWindow() => Drawing.CheckSize();

    partial void DrawFrame() => Drawing.DrawFrame();
}
