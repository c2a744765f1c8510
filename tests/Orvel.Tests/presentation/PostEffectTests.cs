/*
 * Runs the full-screen effects on a platform that draws nothing and judges them by node states,
 * camera values and the copies it records. The distortion test takes PostEffectMgr from scene
 * build through updates to release, with a second camera that must follow the main one. The bloom
 * test calls Apply directly and reads the chain of copies.
 */
namespace Orvel.Tests;

public class PostEffectTests : CleanState
{
    static Camera Eye(string name, Node under) => new Node(name, under).Add<Camera>();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_picture_is_distorted_only_while_something_asks_for_it(bool belowMainCamera)
    {
        var root = new Node("root");
        var main = Eye("MainCamera", root);
        var beside = Eye("DistortCamera", belowMainCamera ? main.Node : root);
        var distort = main.Node.Add<PostEffectStandaloneDistort>();
        distort.camDistort = beside;
        var effects = new PostEffectMgr();
        effects.OnSceneBuild(new GameScene(null) { goSceneRoot = root });
        Assert.True(effects.CheckComponentsInitOK());

        var heat = new Node("heat");
        foreach (bool on in new[] { false, true, false })
        {
            // The node is registered twice, yet in the third round hiding it once must switch the
            // effect and its camera off. The first round runs with nothing registered.
            if (on)
                for (int i = 0; i < 2; i++)
                    PostEffectMgr.GetCur()!.mPEBObjMgr.RegisterDistortEffObject(heat);
            else
                heat.Active = false;
            effects.DoUpdate(0.02f);
            Assert.Equal((on, on), (distort.Active, beside.Node.Active));
            heat.Active = true;
        }
        var closeUp = new Node("close-up").Add<CamPlace>();
        closeUp.fov = 7;
        closeUp.trLookAt = heat;
        var director = main.Node.Add<MainCamDirector>();
        director.DoUpdate();
        director.DoLateUpdate();
        Assert.Equal((7f, 7f), (main.Fov, beside.Fov));
        effects.Release();
        Assert.Null(PostEffectMgr.GetCur());
    }

    [Fact]
    public void Bloom_blurs_its_small_copies_wider_each_time()
    {
        Files.Write(
            Path.Combine(Files.Content, "shader/glow.shader.json"),
            """{ "name": "Glow", "source": "glow.glsl", "properties": { "_BlurSize": 0 } }"""u8.ToArray()
        );
        Files.Write(Path.Combine(Files.Content, "shader/glow.glsl"), []);
        var shader = Shader.Find("Glow");
        Assert.NotNull(shader);
        var template = new Node("MainCamera") { Active = false };
        var bloom = template.Add<PostEffectStandaloneBloom>();
        bloom.mSeperateShader = shader;
        bloom.mHorBlurShader = shader;
        bloom.mVertBlurShader = shader;
        bloom.mCombineShader = shader;
        // The node becomes active only after the four shaders are assigned, so the component first
        // runs with them in place.
        template.Active = true;
        var copies = ((NullPlatform)engine.Platform).Copies;
        bloom.Apply(Texture.White, null);
        // The picture is halved down to 128 and blurred at that width; the last copy has no target
        // texture, which counts as 0 here.
        Assert.Equal([512, 256, 128, 128, 128, 128, 128, 128, 128, 0], copies.Select(copy => copy.To?.Width ?? 0));
        // The sizes 1.51 and 1.55, made 1.942 times as wide for the last copy.
        Assert.Equal(
            (2.93242f, 3.0101f),
            (
                bloom.mMtrlHorBlur!.GetFloat(Shader.Id("_BlurSize")),
                bloom.mMtrlVertBlur!.GetFloat(Shader.Id("_BlurSize"))
            )
        );
        copies.Clear();
        // Without shaders, Apply must still pass the picture on, as one copy through no material.
        new Node("bare").Add<PostEffectStandaloneBloom>().Apply(Texture.White, null);
        Assert.Null(Assert.Single(copies).Through);
    }
}
