/*
 * Pairs a camera with a model; both are null until assigned.
 */
namespace Orvel;

public partial class UI3DMiniScene : Component
{
    public Camera? mCam;
    public GameModel? mModel;
}
