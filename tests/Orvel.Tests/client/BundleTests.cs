/*
 * Tests how bundles are located, cached and released, and how the resource index and the scene
 * models are read from them. The tests write small bundles with the helpers of ContentState,
 * either built in or downloaded, and open them through BundleUtils, SceneResMgr or Things. Things
 * exposes the protected caches of BundleAndResourceMgr, and ages its resources by the global
 * Lobby.nEnterLobbyTimes, which a test therefore sets before it uses a resource.
 */
namespace Orvel.Tests;

public class BundleTests : ContentState
{
    sealed class Things : BundleAndResourceMgr
    {
        public Things() => sBundleDir = "things/";

        public bool Use(string name)
        {
            // A missing bundle and a bundle without the text both end here, before anything is
            // entered in mapRes.
            if (_GetAssetBundle(name)?.bundle.Load<TextAsset>("text") is not { } text)
                return false;

            // Using a name again replaces its entry, and with it the number of the visit, which is
            // what keeps the resource alive in ClearResByMaxJumpNumber.
            mapRes[name] = new(text, Lobby.nEnterLobbyTimes);
            return true;
        }

        public string Index() =>
            string.Join(' ', mapResIndex.Select(entry => $"{entry.Key}={entry.Value.sBundle}/{entry.Value.sResName}"));

        public int Open => mapBundleCache.Count;
    }

    [Fact]
    public void A_downloaded_bundle_overrides_the_built_in_one_and_names_ignore_case()
    {
        BuiltInBundle("things/a.bytes", ("text.txt", "built in"));
        BuiltInBundle("things/b.bytes", ("text.txt", "only here"));
        DownloadedBundle("things/a.bytes", ("text.txt", "downloaded"));
        Assert.Equal("downloaded", BundleUtils.BundleFromFile("Things/A.bytes", false)!.Load<TextAsset>("text")!.Text);
        Assert.Equal("only here", BundleUtils.BundleFromFile("THINGS/b.BYTES", false)!.Load<TextAsset>("text")!.Text);
    }

    [Fact]
    public void A_bundle_that_is_missing_or_outside_the_folder_is_not_opened()
    {
        DownloadedBundle("things/a.bytes", ("text.txt", "downloaded"));
        // The filter is opened for all kinds of message, because the test reads the line about the
        // failed file from the log.
        LogMgr.SetFilter(uint.MaxValue, true);
        Assert.Null(BundleUtils.BundleFromFile("Things/None.bytes", false));
        // A name that climbs out of the folder gives null, just as a missing bundle does.
        Assert.Null(BundleUtils.BundleFromFile("../../settings.json", false));
        Assert.Contains("Reading:things/none.bytes from persist file failed", log.Errors);
    }

    [Fact]
    public void Resources_that_no_recent_visit_of_the_lobby_used_are_released()
    {
        foreach (string name in (string[])["a", "b", "c"])
            BuiltInBundle($"things/{name}.bytes", ("text.txt", name));
        var things = new Things();
        Lobby.nEnterLobbyTimes = 1;
        Assert.True(things.Use("a.bytes") && things.Use("b.bytes"));
        Assert.False(things.Use("missing.bytes"));
        Lobby.nEnterLobbyTimes = 2;
        Assert.True(things.Use("b.bytes") && things.Use("c.bytes"));
        // The current visit is 2. Resource a was last used in visit 1, an age of 1, and goes; b
        // was used in both visits and c in the second, so both have an age of 0 and stay.
        things.ClearResByMaxJumpNumber(1);
        Assert.False(things.CheckResInCache("a.bytes"));
        Assert.True(things.CheckResInCache("b.bytes"));
        Assert.True(things.CheckResInCache("c.bytes"));
        Assert.False(things.CheckResInCache(""));
        // Three bundles were opened and two remain, so the bundle of a released resource is closed
        // along with it.
        Assert.Equal(2, things.Open);
    }

    [Fact]
    public void Closing_all_bundles_keeps_the_resources_that_were_loaded()
    {
        BuiltInBundle("things/a.bytes", ("text.txt", "a"));
        var things = new Things();
        Assert.True(things.Use("a.bytes"));
        things.ReleaseAllBundles();
        Assert.Equal(0, things.Open);
        Assert.True(things.CheckResInCache("a.bytes"));
    }

    [Fact]
    public void The_last_text_of_a_base_bundle_is_the_index()
    {
        var things = new Things();
        Assert.False(things.IsBaseBundleLoaded());
        // The text "other" is ignored because it is not the last. In the index the line with ## is
        // skipped, b with two columns and c with four are dropped, and the later line for a
        // replaces the earlier one. The blank before d is part of its key, hence the two blanks in
        // the expected text.
        things.LoadBaseBundle(
            Texts(
                ("other", "x\ty\tz"),
                ("index", "##made=today\na\tone\tA\nb\ttwo\nc\t1\t2\t3\na\ttwo\tB\n d\tthree\tD")
            )
        );
        // An appended entry does not replace one that the index already has, so a keeps two/B,
        // while the new key e is added.
        things.AppendResIndex("a", "late", "late");
        things.AppendResIndex("e", "four", "E");
        Assert.Equal("a=two/B  d=three/D e=four/E", things.Index());
        Assert.True(things.IsBaseBundleLoaded());
    }

    [Fact]
    public void A_scene_model_is_found_by_its_bundle_or_by_bundle_and_name()
    {
        BuiltInBundle("scene/forest.bytes", ("forest.node.json", Tree("forest")), ("deep.node.json", Tree("deep")));
        var scenes = SceneResMgr.Instance;
        // A name alone stands for the bundle and for the model of the same name; with a slash, the
        // second part names the model. The case of the bundle's name does not matter.
        Assert.Equal(("forest", "deep"), (scenes.GetSceneRes("forest")!.Name, scenes.GetSceneRes("Forest/deep")!.Name));
        Assert.Same(scenes.GetSceneRes("forest"), scenes.GetSceneRes("forest"));
        Assert.Null(scenes.GetSceneRes("forest/none"));
        Assert.Equal(["The bundle forest has no model \"none\""], log.Errors);
        // Three parts and an empty name give null without opening anything.
        Assert.Null(scenes.GetSceneRes("a/b/c"));
        Assert.Null(scenes.GetSceneRes(""));
        // Clearing the cache does not make the bundle unavailable: the next request loads the
        // model again.
        scenes.ClearRes();
        Assert.NotNull(scenes.GetSceneRes("forest"));
    }
}
