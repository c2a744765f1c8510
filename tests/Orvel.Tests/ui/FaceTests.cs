/*
 * Checks that a player's face is a picture taken once through the scene's FaceTextureRenderer and
 * then shared, that there is none without a renderer, and that clearing the manager destroys it.
 */
namespace Orvel.Tests;

public class FaceTests : Arena
{
    [Fact]
    public void A_face_is_photographed_once_for_each_model()
    {
        var hero = new PlayerMajor(Role(1), mode);
        Assert.Null(FaceTextureMgr.Instance.GetFacePicForPlayer(hero));

        var corner = new Node("FaceTextureRenderer").Add<FaceTextureRenderer>();
        corner.cam = new Node("Eye") { Position = new(0, 0, 50) }.Add<Camera>();
        corner.tex = new(64, 32, 24, false);
        corner.goPlayerPos = new("Place") { Position = new(100, 0, 0) };
        var face = FaceTextureMgr.Instance.GetFacePicForPlayer(hero);
        Assert.Equal((64, 32), (face!.Width, face.Height));
        // The second hero has another role but must get the very same texture, and the single read
        // of the platform shows that nothing was loaded again for him.
        Assert.Same(face, FaceTextureMgr.Instance.GetFacePicForPlayer(new PlayerMajor(Role(2), mode)));
        Assert.Single(((NullPlatform)engine.Platform).Reads);

        var figure = corner.mPlayerGUIModel!;
        Assert.Equal((corner.goPlayerPos, Layers.Number("Offscreen")), (figure.Node.Parent, figure.mModel!.Node.Layer));
        Assert.True(figure.mModel.anmMain!.Find("105stand")!.On);
        Assert.Equal(50, corner.cam.Node.Position.Z); // this model has no place for the camera

        FaceTextureMgr.Instance.Clear();
        engine.Step(0.02f);
        Assert.False(face.IsAlive());
        Assert.Empty(log.Errors);
    }
}
