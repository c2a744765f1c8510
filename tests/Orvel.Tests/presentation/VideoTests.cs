namespace Orvel.Tests;

public class VideoTests : CleanState
{
    static byte[] Film() => Zip(("rate.txt", "10"u8.ToArray()), ("1.jpg", [1]), ("2.jpg", [2])); // pictures that nobody can decode are left out

    sealed class Listener : Component
    {
        public int told;

        public void OnFilmEnd(PlayVideo panel) => told++;
    }

    static (PlayVideo Panel, Listener Told) Panel()
    {
        var node = new Node("panel");
        var panel = node.Add<PlayVideo>();
        panel.btnExit = new Node("skip", node);
        panel.goEvent = new Node("listener");
        panel.sEvent = "OnFilmEnd";
        return (panel, panel.goEvent.Add<Listener>());
    }

    [Fact]
    public void A_film_plays_to_its_end_and_takes_its_panel_along()
    {
        LocalFileUtils.CacheFileLocal("/video/videointro.bytes", Zip(("Intro.film", Film())));
        var (panel, listener) = Panel();
        var picture = new Node("picture", panel.Node).Add<RawImage>();
        panel.OnShow(new FunctionParamSet("res=story/Intro.mp4;NoFastForward=1"));
        Assert.False(panel.btnExit!.Active);
        Assert.Same(panel.texRenderTarget, picture.Texture);
        for (int i = 0; i < 200 && listener.told == 0; i++)
        {
            Thread.Sleep(1);
            engine.Step(0.02f);
        }
        engine.Step(0.02f);
        Assert.Equal((1, false), (listener.told, panel.IsAlive()));
    }

    [Fact]
    public void A_skipped_or_missing_film_ends_once()
    {
        LocalFileUtils.CacheFileLocal("/video/videointro.bytes", Zip(("Intro.film", Film())));
        var (panel, listener) = Panel();
        panel.bAutoDestroyOnEnd = false;
        panel.OnShow(new FunctionParamSet("res=Intro"));
        panel.OnBtnSkip();
        for (int i = 0; i < 30; i++)
            engine.Step(0.02f);
        Assert.Equal(1, listener.told);

        (panel, listener) = Panel();
        panel.OnShow(new FunctionParamSet("res=nothing"));
        engine.Step(0.02f);
        Assert.Equal((1, true, true), (listener.told, panel.isEnded, panel.IsAlive()));
        Assert.Contains(log.Errors, line => line.Contains("Video not found:nothing"));
    }
}
