/*
 * Holds the reference to a camera, null until it is assigned.
 */
namespace Orvel;

public partial class FaceTextureRenderer : Component
{
    public Camera? cam;
}
