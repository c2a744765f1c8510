/*
 * Runs the client's resource update against a fake server and real files, then checks what is left
 * on disk and what the update reports. The constructor points the client at the server through
 * install.json, and a test fills `files` with what that server holds before it starts the update.
 * RunUpdate steps the engine until the update has ended, so ResUpdate.sResult is read only after
 * it. The round trip of a patch list through XML needs neither server nor engine.
 */
using System.Security.Cryptography;
using System.Text;

namespace Orvel.Tests;

/// <summary>The patch list, and the downloads that it leads to.</summary>
public class ResUpdateTests : ContentState
{
    readonly FakeWeb web = new();
    /// <summary>
    /// Served texts by their path below the server's root, such as "patch.xml" or "patch/old". The
    /// answer looks a path up when the request comes, so a test can fill this after the constructor
    /// has run.
    /// </summary>
    readonly Dictionary<string, string> files = [];

    public ResUpdateTests()
    {
        Files.Write(Path.Combine(Files.Content, "install.json"), """{"cdn_url":"https://cdn"}"""u8.ToArray());
        web.Answer = request =>
        {
            // The query is cut off first, so nothing after "?" can make a known path miss. An
            // address outside the root stays whole, matches no key and gets 404.
            string path = request.Url.Split('?')[0].Replace("https://cdn/patch_lm_tolva/v0_57_0/android/", "");
            FakeWeb.Done(request, files.GetValueOrDefault(path, ""), files.ContainsKey(path) ? "" : "404");
        };
    }

    static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    static string Local(string name) => Path.Combine(VornPlatformUtils.GetPersistPath(), name);

    static string? Read(string name) => File.Exists(Local(name)) ? File.ReadAllText(Local(name)) : null;

    void RunUpdate()
    {
        ResUpdate.InitAndStartUpdate();
        var first = ResUpdate.Cur;
        // A second start while an update is alive must keep the running one and not begin another.
        ResUpdate.InitAndStartUpdate();
        Assert.Same(first, ResUpdate.Cur);
        // At most 500 steps of 0.05 s, or 25 s of engine time, so an update that hangs fails the
        // assertion below instead of blocking the run.
        for (int i = 0; i < 500 && ResUpdate.Cur.IsAlive(); i++)
            engine.Step(0.05f);
        Assert.False(ResUpdate.Cur.IsAlive());
    }

    [Fact]
    public void An_update_replaces_files_only_by_genuine_ones_and_only_in_its_own_folder()
    {
        foreach (
            var (name, text) in ((string, string)[])[("same", "same"), ("old", "old"), ("gone", "x"), ("fake", "mine")]
        )
            Files.Write(Local(name), Encoding.UTF8.GetBytes(text));
        string outside = Path.Combine(Files.Data, "settings.json");
        Settings.Set("keep", "1");
        files["patch/old"] = "new";
        files[@"patch/sub\fresh"] = "fresh";
        // Neither the md5 nor the length in the list fits this text, so the local "mine" has to
        // survive.
        files["patch/fake"] = "damaged";
        // Served under the listed name and at the entry's url, with an md5 and a length that do
        // match. That leaves the name, which leads out of the folder, as the only ground for
        // refusing it.
        files["patch/../settings.json"] = files["other"] = "evil";
        files[
            "patch.xml"
        ] = $"""
            <patches><file name="same" md5="{Md5("same")}" length="4"/><file name="/old" md5="{Md5(
                    "new"
                ).ToUpperInvariant()}" length="3"/>
            <file name="sub\fresh" md5="{Md5("fresh")}" length="5"/><file name="/fake" md5="{Md5(
                "right"
            )}" length="5"/><file name="/lost" md5="00" length="1"/>
            <file url="https://cdn/patch_lm_tolva/v0_57_0/android/other" name="/../settings.json" md5="{Md5(
                "evil"
            )}" length="4"/>
            <filedelete name="gone"/><filedelete name="never"/><filedelete name="../settings.json"/><flags a="1"/></patches>
            """;
        RunUpdate();
        Assert.Equal("same", Read("same"));
        Assert.Equal("new", Read("old"));
        Assert.Equal("fresh", Read("sub/fresh"));
        Assert.Null(Read("gone"));
        Assert.Equal("mine", Read("fake"));
        Assert.Equal("1", Settings.Get("keep"));
        // Reading the file also shows that its filedelete entry did nothing, since a missing file
        // would throw here.
        Assert.DoesNotContain("evil", File.ReadAllText(outside));
        // Single entries that fail, such as "lost" with its 404, do not make the whole update
        // fail.
        Assert.Null(ResUpdate.sResult!.sError);
        Assert.Equal(5, ResUpdate.sResult.nNewFileCount); // all that are listed, except "same"
        Assert.Equal(2, ResUpdate.sResult.nDownloadCount); // "old" and "fresh"
    }

    [Fact]
    public void Without_a_list_the_client_goes_on_with_what_it_has()
    {
        Files.Write(Local("kept"), "x"u8.ToArray());
        RunUpdate();
        Assert.Equal(("无法获取", "x"), (ResUpdate.sResult!.sError, Read("kept")));
    }

    [Fact]
    public void The_time_limits_of_an_update_can_be_set()
    {
        RunUpdate();
        // The list itself gets a 404, so no download follows and there is exactly one request.
        Assert.Equal(2, web.Requests.Single().TimeOut);

        Settings.Set("ResUpdateParams", "PatchTimeOut=5;DownloadBytesTimeOut=x");
        RunUpdate();
        Assert.Equal(5, web.Requests[^1].TimeOut);
        Assert.Equal(300, ResUpdate.nDownloadBytesTimeOut); // the default, as "x" is no number
    }

    /// <summary>
    /// Each case overwrites the install.json of the constructor. The local address ends at one
    /// request because the list is answered with 404.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("http://cdn", false)]
    [InlineData("http://127.0.0.1:80", true)]
    public void The_patch_list_is_requested_only_over_https_or_from_this_machine(string root, bool asked)
    {
        Files.Write(
            Path.Combine(Files.Content, "install.json"),
            Encoding.UTF8.GetBytes($$"""{"cdn_url":"{{root}}"}""")
        );
        RunUpdate();
        Assert.Equal(asked ? 1 : 0, web.Requests.Count);
    }

    [Fact]
    public void A_damaged_patch_list_deletes_nothing()
    {
        Files.Write(Local("kept"), "x"u8.ToArray());
        files["patch/a"] = "a";
        // Only the last entry is broken, as its length is no number. The file before it is still
        // fetched and counted, but the deletion is dropped although it is well formed and stands
        // first.
        files["patch.xml"] =
            $"""<patches><filedelete name="kept"/><file name="a" md5="{Md5("a")}" length="1"/><file name="b" md5="0" length="big"/></patches>""";
        RunUpdate();
        Assert.Equal(("x", "a", 1), (Read("kept"), Read("a"), ResUpdate.sResult!.nNewFileCount));
    }

    /// <summary>
    /// A length of 5000000000 is beyond 32 bits and must come back whole. The name does change on
    /// the way: its backslash is written as "/", and reading puts another "/" in front.
    /// </summary>
    [Fact]
    public void A_patch_list_is_read_back_as_it_was_written()
    {
        var list = new ResUpdatePatchConf();
        list.lstUpdate.Add(
            new()
            {
                resName = "ui\\a",
                md5 = "0",
                len = 5000000000,
                time = "now",
            }
        );
        list.lstDel.Add("old");
        list.lstFlags.Set("f", 1);
        var doc = new System.Xml.XmlDocument();
        list.SerializeToXml(doc);
        Assert.Equal(
            """<patches><file url="" name="ui/a" md5="0" length="5000000000" time="now" /><filedelete name="old" /><flags f="1" /></patches>""",
            doc.OuterXml
        );
        var again = new ResUpdatePatchConf();
        again.ParseXmlDoc(doc);
        Assert.Equal(("/ui/a", 5000000000), (again.lstUpdate[0].resName, again.lstUpdate[0].len));
        Assert.Equal("old", again.lstDel[0]);
        Assert.Equal("f=1", again.lstFlags.ToString());
    }
}
