/*
 * Checks how resources get from bundles to characters: loading and sharing them through
 * PlayerResMgr, reading root motion curves, and giving each model its own materials. LoadRes
 * returns an object whose oResult is filled at once or, for a load in the background, during later
 * steps of the engine. Callers therefore have to look at oResult and not only at the returned
 * object.
 */
namespace Orvel.Tests;

public class ResourceTests : Arena
{
    const int HeroModel = (int)PlayerResMgr.eLoadType.hero_model;
    static PlayerResMgr Loader => PlayerResMgr.Cur!;

    [Fact]
    public void A_loaded_resource_is_kept_by_its_kind_and_name()
    {
        var first = Loader.LoadRes(HeroModel, "1051", "1051", false)!;
        var second = Loader.LoadRes(HeroModel, "another group", "1051", true)!;
        Assert.NotSame(first, second);
        Assert.Same(first.oResult, second.oResult);
        // The second call asked for a background load, but the resource was already there, so
        // nothing was queued.
        Assert.Empty(Loader.lstRequest);
        Assert.Null(Loader.LoadRes(5, "1051", "1051", false));
        Assert.Null(Loader.LoadRes(HeroModel, "../../1051", "x", false));
    }

    [Fact]
    public void Loads_in_the_background_are_shared_and_a_failed_one_can_be_tried_again()
    {
        var first = Loader.LoadRes(HeroModel, "1051", "1051", true)!;
        // Asking without the background flag does not force a running load to finish: the caller
        // gets the same pending object, still without a result.
        Assert.Same(first, Loader.LoadRes(HeroModel, "1051", "1051", false));
        Assert.Null(first.oResult);
        // The load needs real time as well as engine steps, hence the short sleep. The limit of
        // 200 rounds makes a load that never ends fail the test instead of hanging it.
        for (int i = 0; i < 200 && first.oResult == null; i++)
        {
            engine.Step(Frame);
            Thread.Sleep(1);
        }
        Assert.IsType<Node>(first.oResult);
        Assert.Empty(Loader.lstRequest);

        var missing = Loader.LoadRes(HeroModel, "1061", "1061", true);
        Assert.Null(missing?.oResult);
        Assert.Empty(Loader.lstRequest);
        // The bundle appears only after the failed attempt, so the next call succeeds only if the
        // failure was not remembered.
        WriteBundle("playermodel1061", ("1061.node.json", """{ "name": "1061" }"""));
        Assert.NotNull(Loader.LoadRes(HeroModel, "1061", "1061", false)!.oResult);
    }

    [Theory]
    [InlineData(false, 3.9f, false, 3)]
    [InlineData(false, 3.5f, true, 3.5f)]
    [InlineData(false, 99, false, 4)]
    [InlineData(true, 4.5f, false, 0)]
    [InlineData(true, 5.5f, true, 1.5f)]
    public void Root_motion_is_read_at_a_frame_or_between_two_and_goes_on_in_a_loop(
        bool loop,
        float frame,
        bool between,
        float way
    )
    {
        // Frame i has the way i, so the result shows which frames were read. Without a loop, 3.9
        // is cut to 3 and 99 stops at the last frame, 4. A loop is 4 frames long, because its last
        // frame is also its first: 5.5 becomes 1.5.
        var curves = new PlayerRootMotionCurveClust
        {
            nFrameCount = 5,
            bLoop = loop,
            arMo = [.. Enumerable.Range(0, 5).Select(i => new Vector3(0, 0, i))],
        };
        Assert.Equal(way, curves.At(curves.arMo, frame, between).Z, 0.01f);
        Assert.Equal(default, curves.At(curves.arSk, frame, between));
    }

    [Fact]
    public void Each_model_has_materials_of_its_own()
    {
        Shader.Register(new Shader("Glass", Shader.Transparent));
        Shader.Register(new Shader("Skin"));
        var template = new Node("model");
        var skin = new Material(Shader.Find("Skin")) { Name = "skin", Queue = 2450 };
        new Node("body", template).Add<MeshRenderer>().SharedAll = [skin, skin];
        new Node("visor", template).Add<MeshRenderer>().Shared = new Material(Shader.Find("Glass"));
        var model = template.Add<GameModel>();
        model.DoInit(GameModelStartParams.ForPlay(null));

        Assert.Equal([false, true], model.arPart.Select(part => part.bIsEffect));
        var body = model.arPart[0];
        Assert.NotSame(skin, body.mRend.Shared);
        // The copy keeps the queue of its source, and the two slots with the same material have
        // become one.
        Assert.Equal(
            (2450, "body_OriMt1tempmt1", 1),
            (body.mRend.Shared!.Queue, body.mMtrl1!.Name, body.mRend.SharedAll.Length)
        );
        Assert.Null(model.GetTagPointByName("Head"));
    }
}
