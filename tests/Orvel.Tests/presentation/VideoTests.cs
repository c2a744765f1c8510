/*
 * Plays small generated AVI films through the video panel and the bare player. Most films are put
 * into the local cache as a zip, from which OnShow finds them by the res value of its parameter
 * string. The engine is stepped by hand, the listener counts the end messages, and the platform's
 * recorded copies show which pictures reached the target.
 */
namespace Orvel.Tests;

public class VideoTests : CleanState
{
    /// <summary>Two pictures in a fifth of a second.</summary>
    static byte[] Film()
    {
        // At 8000 samples a second, the 800 samples added with each picture last a tenth of a
        // second, the same as one picture at rate 10.
        var film = new Packing.AviWriter(8, 8, rate: 10, sampleRate: 8000);
        for (int i = 0; i < 2; i++)
            film.Add(new Texture(8, 8, new byte[8 * 8 * 4]).ToJpeg(80), new short[800]);
        return film.ToBytes();
    }

    sealed class Listener : Component
    {
        public int told;

        /// <summary>
        /// Called by name through the panel's sEvent, so the two must stay the same.
        /// </summary>
        public void OnFilmEnd(PlayVideo panel) => told++;
    }

    static (PlayVideo Panel, Listener Told) Panel()
    {
        var node = new Node("panel");
        var panel = node.Add<PlayVideo>();
        panel.btnExit = new Node("skip", node);
        panel.goEvent = new Node("listener");
        panel.sEvent = "OnFilmEnd";
        panel.texRenderTarget = new(8, 8, 0, halfFloat: false);
        return (panel, panel.goEvent.Add<Listener>());
    }

    [Fact]
    public void A_film_plays_to_its_end_and_takes_its_panel_along()
    {
        LocalFileUtils.CacheFileLocal("/video/videointro.bytes", Zip(("Intro.avi", Film())));
        var (panel, listener) = Panel();
        // The folder and the .mp4 ending do not keep the panel from finding Intro.avi in the
        // archive.
        panel.OnShow(new FunctionParamSet("res=story/Intro.mp4;NoFastForward=1"));
        Assert.False(panel.btnExit!.Active);
        // Pictures may not be ready at once, so the loop gives real time as well as engine time.
        // The limit turns a film that does not end into a failed test instead of a hang.
        for (int i = 0; i < 5000 && listener.told == 0; i++)
        {
            Thread.Sleep(1);
            engine.Step(0.02f);
        }
        engine.Step(0.02f);
        Assert.Equal((1, false), (listener.told, panel.IsAlive()));
        Assert.Same(panel.texRenderTarget, ((NullPlatform)engine.Platform).Copies[0].To);
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Pictures_of_one_size_share_a_texture()
    {
        int[] sizes = [16, 16, 16, 8];
        var film = new Packing.AviWriter(16, 16, rate: 10, sampleRate: 8000);
        foreach (int size in sizes)
            film.Add(new Texture(size, size, new byte[size * size * 4]).ToJpeg(80), new short[800]);
        var player = new Node("film").Add<VideoPlayer>();
        player.Clip = VideoClip.Read(film.ToBytes(), "sizes");
        player.Target = new(16, 16, 0, halfFloat: false);
        var shown = ((NullPlatform)engine.Platform).Copies;
        player.Play();
        // Steps of zero wait for a picture without moving the film on; then 0.1 seconds moves it
        // by exactly one picture at rate 10. So none is skipped.
        for (int i = 0; i < sizes.Length; i++)
        {
            for (int tries = 0; tries < 5000 && shown.Count <= i; tries++)
            {
                Thread.Sleep(1);
                engine.Step(0);
            }
            engine.Step(0.1f);
        }
        Assert.Equal(sizes, shown.Select(copy => copy.From.Width));
        // The three pictures of 16 share one texture and the one of 8 needs another, which makes
        // two.
        Assert.Equal(2, shown.Select(copy => copy.From).Distinct().Count());
    }

    [Fact]
    public void A_built_in_film_needs_no_bundle_and_gives_way_to_a_downloaded_one()
    {
        Files.Write(Path.Combine(Files.Content, "Object/Film/intro.avi"), Film());
        var builtIn = VideoResourceMgr.Instance.GetVideo("Object/Film/intro");
        Assert.Equal(0.2f, builtIn!.Length, 3);
        Assert.Empty(log.Errors);
        LocalFileUtils.CacheFileLocal("/video/videointro.bytes", Zip(("intro.avi", Film())));
        Assert.NotSame(builtIn, VideoResourceMgr.Instance.GetVideo("Object/Film/intro"));
    }

    /// <summary>
    /// The films text is split at commas into one NoFastForward value per film. "1," means a film
    /// that hides the button, then one with an empty value that shows it again. A button hidden
    /// beforehand stays hidden in both cases.
    /// </summary>
    [Theory]
    [InlineData(true, "", true)]
    [InlineData(true, "1", false)]
    [InlineData(true, "1,", true)]
    [InlineData(false, "", false)]
    [InlineData(false, "1,", false)]
    public void Films_take_away_the_skip_button_and_give_back_only_what_they_took(bool before, string films, bool after)
    {
        LocalFileUtils.CacheFileLocal("/video/videointro.bytes", Zip(("Intro.avi", Film())));
        var (panel, _) = Panel();
        panel.btnExit!.Active = before;
        foreach (string film in films.Split(','))
            panel.OnShow(new FunctionParamSet("res=Intro;NoFastForward=" + film));
        Assert.Equal(after, panel.btnExit.Active);
    }

    [Fact]
    public void A_skipped_or_missing_film_ends_once()
    {
        LocalFileUtils.CacheFileLocal("/video/videointro.bytes", Zip(("Intro.avi", Film())));
        var (panel, listener) = Panel();
        // The panel must outlive the end so that a second message could still be counted. The 30
        // steps cover 0.6 seconds, well past the film's own end at 0.2.
        panel.bAutoDestroyOnEnd = false;
        // Without a target the film still runs, and the log gets one error for it.
        panel.texRenderTarget = null;
        panel.OnShow(new FunctionParamSet("res=Intro"));
        panel.OnBtnSkip();
        for (int i = 0; i < 30; i++)
            engine.Step(0.02f);
        Assert.Equal(1, listener.told);
        Assert.Contains("cannot be seen", Assert.Single(log.Errors));

        (panel, listener) = Panel();
        panel.OnShow(new FunctionParamSet("res=nothing"));
        engine.Step(0.02f);
        // A film that is not found still tells the listener once and marks the panel as ended, so
        // whoever waits for it is not left waiting.
        Assert.Equal((1, true, true), (listener.told, panel.isEnded, panel.IsAlive()));
        Assert.Contains(log.Errors, line => line.Contains("Video not found:nothing"));
    }
}
