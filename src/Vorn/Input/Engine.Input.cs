/*
 * Starts the input's frame, which polls the platform unless a frame was fed.
 */
namespace Vorn;

public sealed partial class Engine
{
    partial void TakeInput() => Input.BeginFrame(Platform);
}
