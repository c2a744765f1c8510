/*
 * Refers to the background and front lights of a capture scene, both optional.
 */
namespace Orvel;

public partial class ScreenCapScene : Component
{
    public FakeLight? flBG;
    public FakeLight? flFront;
}
