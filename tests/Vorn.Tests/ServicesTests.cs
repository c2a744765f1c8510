/*
 * Checks the services around the engine: files, settings, JSON, XML, web requests, TCP links and
 * input. A test gets an engine of its own whose data lies in a fresh temporary folder, so saved
 * files can be damaged, locked or read directly. Tests about restarts dispose that engine and open
 * a second one on the same folder. Network tests talk to listeners on this machine and use
 * WaitFor, which steps the engine until the awaited state is reached.
 */
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Text;

namespace Vorn.Tests;

public sealed class ServicesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorn-test-").FullName;
    readonly Engine engine;

    public ServicesTests() => engine = new(new() { Data = folder, Platform = new NullPlatform() });

    public void Dispose()
    {
        // The engine ends before its folder is removed. Some tests have disposed it already, so
        // disposing it twice must do no harm.
        engine.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Going up is allowed as long as the result stays inside: "a/../b.bytes" is "b.bytes", while
    /// "a/../../b.bytes" leaves the folder. Backslashes count as separators on every system. A
    /// refused name gives null, which becomes false, and the added separator keeps out a sibling
    /// folder whose name merely begins the same.
    /// </summary>
    [Theory]
    [InlineData("conf/1001.bytes", true)]
    [InlineData("a/../b.bytes", true)]
    [InlineData("../b.bytes", false)]
    [InlineData("a/../../b.bytes", false)]
    [InlineData("a\\..\\..\\b.bytes", false)]
    [InlineData("/etc/passwd", false)]
    [InlineData("C:/x", false)]
    [InlineData("", false)]
    public void Names_stay_inside_their_folder(string name, bool allowed) =>
        Assert.Equal(
            allowed,
            Files.Inside(folder, name)?.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal)
                ?? false
        );

    [Fact]
    public void Files_and_settings_outlive_the_engine()
    {
        string path = Path.Combine(folder, "a", "b.bin");
        Files.Write(path, [1, 2, 3]);
        Files.Write(path, [4]);
        Assert.Equal([4], File.ReadAllBytes(path));
        // The second write replaces the first as a whole, and no helper file may stay behind
        // beside it.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(path)!));

        Settings.Set("Audio", 7);
        Settings.Set("名字", "a \"b\"\n");
        Settings.Set("gone", "x");
        Settings.Remove("gone");
        engine.Dispose();
        Assert.Equal(-1, Settings.Get("Audio", -1)); // without an engine they come from another folder

        using var next = new Engine(new() { Data = folder, Platform = new NullPlatform() });
        Assert.Equal(
            (7, "a \"b\"\n", "no"),
            (Settings.Get("Audio", 0), Settings.Get("名字"), Settings.Get("gone", "no"))
        );
    }

    /// <summary>
    /// A null means that the main file is missing. The next two are an empty file and one cut off
    /// in the middle, and in these three cases the copy brings the value back. The last is valid
    /// JSON but no object, and without a copy the settings are lost.
    /// </summary>
    [Theory]
    [InlineData(null, true, KeptState.Restored)]
    [InlineData("", true, KeptState.Restored)]
    [InlineData("{\"Id\":\"mi", true, KeptState.Restored)]
    [InlineData("[]", false, KeptState.Lost)]
    public void Damaged_settings_are_kept_aside_and_come_back_from_their_copy(
        string? damaged,
        bool hasCopy,
        KeptState state
    )
    {
        string file = Path.Combine(folder, "settings.json");
        Settings.Set("Id", "mine");
        engine.Dispose();
        Assert.Equal("", Settings.Get("Id")); // without an engine they come from another folder
        // One of the two is removed: the main file, so that only the copy holds the value, or the
        // copy, so that nothing can be restored.
        File.Delete(hasCopy ? file : file + ".copy");
        if (damaged != null)
            File.WriteAllText(file, damaged);

        using var next = new Engine(new() { Data = folder, Platform = new NullPlatform() });
        Assert.Equal((state, hasCopy ? "mine" : ""), (Settings.State, Settings.Get("Id")));
        // The damaged text must survive word for word in a single .bad file. Where the file was
        // only missing, there is nothing to keep and both sides are null.
        Assert.Equal(damaged, Directory.GetFiles(folder, "*.bad").Select(File.ReadAllText).SingleOrDefault());
    }

    [Fact, SupportedOSPlatform("linux")]
    public void A_file_that_may_not_be_read_is_set_aside_for_our_own()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux lets a thread give up its rights to files.");
        string path = Path.Combine(folder, "save");
        File.WriteAllText(path, "theirs");
        File.SetUnixFileMode(path, UnixFileMode.None);
        var kept = new KeptFile(path);

        // Read and enter but not write, for everyone: the file cannot be moved away within this
        // folder, so setting it aside has to fail with an IOException on every try.
        File.SetUnixFileMode(folder, (UnixFileMode)0b101_101_101);
        AsAnotherUser(() =>
        {
            for (int tries = 0; tries < 20; tries++)
                Assert.Throws<IOException>(kept.SetStrangerAside);
        });
        File.SetUnixFileMode(folder, (UnixFileMode)0b111_111_111);
        AsAnotherUser(() =>
        {
            kept.SetStrangerAside();
            kept.Write("ours");
            // The file is now readable and our own, so this call must leave it in place; otherwise
            // there would be a second .bad file.
            kept.SetStrangerAside();
        });
        Assert.Equal("ours", File.ReadAllText(path));
        Assert.Single(Directory.GetFiles(folder, "*.bad"));
    }

    static void AsAnotherUser(Action act)
    {
        // The call returns the user that was in force before. It is put back even when act throws,
        // as the thread would otherwise go on with the lesser rights into other tests.
        int before = SetUserOfFiles(12345);
        try
        {
            act();
        }
        finally
        {
            SetUserOfFiles(before);
        }
    }

    /// <summary>
    /// Makes this thread access files with the rights of that user. Only root can do that, and only root needs it: the
    /// permissions that these tests set apply to all others anyway.
    /// </summary>
    [DllImport("libc", EntryPoint = "setfsuid")]
    static extern int SetUserOfFiles(int user);

    [Fact]
    public void A_setting_that_a_second_copy_of_the_program_has_saved_is_kept()
    {
        Settings.Set("Mine", 1);
        File.WriteAllText(Path.Combine(folder, "settings.json"), """{"Mine":"1","Theirs":"2"}""");
        // Set has to take in what is on disk before it writes, or the other program's entry would
        // be overwritten. The file is read right after it, without a step.
        Settings.Set("Mine", 3);
        Assert.Contains("Theirs", File.ReadAllText(Path.Combine(folder, "settings.json")));
    }

    [Fact]
    public void Settings_that_a_full_disk_refused_are_written_once_there_is_room_or_when_the_program_quits()
    {
        string file = Path.Combine(folder, "settings.json");
        string obstacle = file + ".new"; // a folder of this name makes each write fail, even for root
        for (int run = 1; run <= 2; run++)
        {
            Directory.CreateDirectory(obstacle);
            Settings.Set("Run", run);
            engine.Step(1);
            engine.Step(1);
            Directory.Delete(obstacle);
            // The first run shows that a step makes up for the failed write once the obstacle is
            // gone. The second takes no further step, so only quitting can have written the value.
            if (run == 1)
                engine.Step(1);
            else
                engine.RaiseQuitting();
            // Values are stored as text, hence the quotes. In the second run the file still holds
            // "1" from the first, so finding "2" proves a new write.
            Assert.Contains($"\"{run}\"", File.ReadAllText(file));
        }
    }

    [Fact]
    public void A_file_that_another_program_holds_is_tried_again_for_a_while()
    {
        // Two accesses fail and the third succeeds. A file that is never let go must be tried at
        // least twice before the exception comes through; the exact number is left open.
        Assert.Equal(3, TriesWhenHeldFor(2));
        Assert.InRange(TriesWhenHeldFor(int.MaxValue), int.MinValue, -2);
    }

    [Fact]
    public void After_a_failure_a_held_file_is_tried_only_once_until_that_succeeds_or_the_program_quits()
    {
        TriesWhenHeldFor(int.MaxValue);
        // After giving up, patience is gone: both calls stop at their first failure, though a
        // third try would have worked. One success, with 0 failures, brings the patience back, and
        // so does quitting further below.
        Assert.Equal((-1, -1), (TriesWhenHeldFor(2), TriesWhenHeldFor(2)));
        Assert.Equal((1, 3), (TriesWhenHeldFor(0), TriesWhenHeldFor(2)));

        Assert.InRange(TriesWhenHeldFor(int.MaxValue), int.MinValue, -2);
        engine.RaiseQuitting();
        Assert.Equal(3, TriesWhenHeldFor(2));
    }

    /// <summary>
    /// The number of tries for a file whose first accesses fail; negative if the last one failed, too.
    /// </summary>
    int TriesWhenHeldFor(int first)
    {
        int tries = 0;
        try
        {
            HeldFiles.TryForAWhile(folder, Access);
            return tries;
        }
        catch (IOException)
        {
            return -tries;
        }

        void Access()
        {
            tries++;
            // The counter starts anew with each call of the outer method, so what is remembered
            // between calls lies in HeldFiles and not here.
            if (tries <= first)
                throw new IOException("held");
        }
    }

    [Fact]
    public void Json_values_keep_their_order_and_know_their_kinds()
    {
        var root = JsonValue.Parse(
            """{"i":5,"l":4297967297,"d":2.0,"e":1e3,"b":true,"t":"字","n":null,"a":[1,null]}"""
        )!;
        // 4297967297 does not fit into 32 bits and becomes a Long. A point or an exponent makes a
        // Double even of a whole number such as 2.0 or 1e3. A JSON null is a null reference in
        // Items, which is why the kind is read with a question mark.
        Assert.Equal(
            [
                JsonKind.Int,
                JsonKind.Long,
                JsonKind.Double,
                JsonKind.Double,
                JsonKind.Bool,
                JsonKind.Text,
                null,
                JsonKind.Array,
            ],
            root.Items.Select(v => v?.Kind)
        );
        Assert.Equal(
            (4297967297L, 2.0, 5.0),
            (root.Member("l")!.Long, root.Member("d")!.Double, root.Member("i")!.Double)
        );
        // A missing member throws instead of giving null, so it cannot be mistaken for a member
        // whose value is null.
        Assert.Throws<KeyNotFoundException>(() => root.Member("x"));
        Assert.Throws<FormatException>(() => JsonValue.Parse("{"));
    }

    /// <summary>
    /// A whole float keeps its point, 3.0, and so is read back as a Double. 0.1f is written in its
    /// short form and not with the digits it would get as a double. NaN has no form in JSON and
    /// becomes null.
    /// </summary>
    [Fact]
    public void Json_is_written_in_order_with_null_for_what_is_no_number() =>
        Assert.Equal(
            """{"z":"字","a":[1,2.5,3.0,0.1,true,null]}""",
            new JsonWriter()
                .Object()
                .Name("z")
                .Value("字")
                .Name("a")
                .Array()
                .Value(1)
                .Value(2.5f)
                .Value(3f)
                .Value(0.1f)
                .Value(true)
                .Value(float.NaN)
                .End()
                .End()
                .ToString()
        );

    [Fact]
    public void Xml_gives_a_document_or_an_error_and_reads_no_other_file()
    {
        Assert.Equal(
            "1",
            Xml.Parse("\uFEFF<?xml version=\"1.0\" encoding=\"utf-8\"?><a b='1'/>", out string? error)
                .DocumentElement!.GetAttribute("b")
        );
        Assert.Null(error);
        // These are an unclosed element, an empty text and an entity that points to a file. Parse
        // throws for none of them: it gives a document without a root and puts the reason into
        // error.
        foreach (string? bad in new[] { "<a>", "", "<!DOCTYPE a [<!ENTITY x SYSTEM 'file:///etc/passwd'>]><a>&x;</a>" })
        {
            Assert.Null(Xml.Parse(bad, out error).DocumentElement);
            Assert.NotEmpty(error!);
        }
    }

    [Fact]
    public void A_web_request_brings_its_answer_or_an_error()
    {
        using var server = new HttpListener();
        string address = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(address);
        server.Start();
        // The loop runs on another thread, as GetContext blocks until a request arrives. It ends
        // when the listener is disposed at the end of the test and GetContext throws.
        Task.Run(
            () =>
            {
                while (true)
                {
                    var c = server.GetContext();
                    if (c.Request.Url!.AbsolutePath == "/slow")
                        continue; // never answered

                    if (c.Request.Url.AbsolutePath == "/huge")
                    {
                        // About 600 MB are announced but only 100 bytes follow, so the call can
                        // fail for size only by looking at the announced length.
                        c.Response.ContentLength64 = 600 << 20;
                        c.Response.OutputStream.Write(new byte[100]);
                        continue;
                    }

                    c.Response.StatusCode = c.Request.Url.AbsolutePath == "/gone" ? 404 : 200;
                    string body = new StreamReader(c.Request.InputStream).ReadToEnd();
                    c.Response.Close(
                        Encoding.UTF8.GetBytes(
                            $"{c.Request.HttpMethod} {c.Request.ContentType} {c.Request.Headers["X-Key"]} {body}"
                        ),
                        false
                    );
                }
            },
            TestContext.Current.CancellationToken
        );

        using var post = HttpCall.Post(address, "hé"u8.ToArray(), "text/plain", headers: "X-Key: k1");
        using var gone = HttpCall.Get(address + "gone");
        using var slow = HttpCall.Get(address + "slow", 1);
        using var refused = HttpCall.Get($"http://127.0.0.1:{FreePort()}/");
        using var huge = HttpCall.Get(address + "huge");
        foreach (var call in new[] { post, gone, slow, refused, huge })
            WaitFor(() => call.IsDone);

        Assert.Equal(("", 200, "POST text/plain k1 hé"), (post.Error, post.Status, post.Text));
        // A 404 sets the error and still hands over the body. The three spaces after GET separate
        // an empty content type, key and body.
        Assert.Equal(("HTTP 404 Not Found", "GET   "), (gone.Error, gone.Text));
        Assert.Equal("no full answer within 1 s", slow.Error);
        Assert.NotEmpty(refused.Error);
        Assert.Equal("the answer is larger than 32 MB", huge.Error);
    }

    [Fact]
    public async Task A_proxy_is_for_other_machines_only()
    {
        var stop = TestContext.Current.CancellationToken;
        using var server = new HttpListener();
        int port = FreePort();
        server.Prefixes.Add($"http://localhost:{port}/");
        server.Prefixes.Add($"http://127.0.0.1:{port}/");
        server.Start();
        // Exactly two requests are answered, one for each host name in the loop below.
        _ = Task.Run(() => Array.ForEach([1, 2], _ => server.GetContext().Response.Close()), stop);

        // Nothing listens at the proxy's address, so the local requests can succeed only by going
        // around it. The failure of the outside request must name that address, which proves that
        // the proxy was tried.
        string nobody = $"127.0.0.1:{FreePort()}";
        using var client = Web.Open(new WebProxy($"http://{nobody}"));
        foreach (string host in new[] { "localhost", "127.0.0.1" })
            using (var answer = await client.GetAsync($"http://{host}:{port}/", stop))
                Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        var outside = await Assert.ThrowsAsync<HttpRequestException>(() => client.GetAsync("http://a.invalid/", stop));
        Assert.Contains(nobody, outside.Message);
    }

    [Fact]
    public async Task A_resting_connection_ends_before_a_server_would_drop_it()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var call = HttpCall.Get($"http://{listener.LocalEndpoint}/");
        using var peer = listener.AcceptTcpClient();
        NetworkStream stream = peer.GetStream();
        Assert.NotEqual(0, stream.Read(new byte[4096]));
        // The answer is complete and leaves the connection open, so from here on it rests.
        stream.Write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"u8);

        Task<int> end = stream.ReadAsync(new byte[1], TestContext.Current.CancellationToken).AsTask();
        // A read of 0 bytes means that the client has closed its side. The server never closes
        // first, so the end has to come from the client within 5 seconds.
        Assert.Equal(0, await end.WaitAsync(TimeSpan.FromSeconds(5), TestContext.Current.CancellationToken));
        Assert.Equal(200, call.Status);
    }

    [Fact]
    public void A_link_reads_what_is_there_and_notices_the_end()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var link = TcpLink.Open("localhost", ((IPEndPoint)listener.LocalEndpoint).Port);
        using var peer = listener.AcceptTcpClient();
        WaitFor(() => link.State == LinkState.Open);
        byte[] buffer = new byte[8];
        // With nothing to read the call returns 0 at once instead of waiting.
        Assert.Equal(0, link.Read(buffer, 0, 8));

        // The second argument is the number of bytes, so the 7 is not sent.
        link.Write([9, 8, 7], 2);
        Assert.Equal((9, 8), (peer.GetStream().ReadByte(), peer.GetStream().ReadByte()));
        peer.GetStream().Write([1, 2, 3]);
        peer.Close();
        WaitFor(() => link.Available == 3);
        // The peer has already closed, but the link counts as open until the waiting bytes are
        // read. They land from index 1 on, so the first byte of the buffer stays 0.
        Assert.Equal((LinkState.Open, 3), (link.State, link.Read(buffer, 1, 7)));
        Assert.Equal([0, 1, 2, 3], buffer[..4]);
        WaitFor(() => link.State == LinkState.Closed);
        Assert.Throws<IOException>(() => link.Write(buffer, 1));

        using var nobody = TcpLink.Open("127.0.0.1", FreePort());
        WaitFor(() => nobody.State == LinkState.Failed);
    }

    [Fact]
    public void Presses_and_finger_phases_are_worked_out_once_a_frame()
    {
        Finger At(int id, float x) => new() { Id = id, Position = new(x, 0) };
        // Sets the complete state of one frame: a key or finger that is not listed counts as
        // released. The step is what turns the difference from the frame before into presses and
        // phases.
        void Frame(bool left, Key[] keys, params Finger[] fingers)
        {
            var frame = new InputFrame { Left = left };
            frame.Keys.UnionWith(keys);
            frame.Fingers.AddRange(fingers);
            Input.Feed(frame);
            engine.Step(0);
        }

        Frame(true, [Key.A], At(5, 0));
        Assert.True(Input.MouseDown(0));
        Assert.True(Input.Down(Key.A));
        Assert.Equal(FingerPhase.Began, Input.Touch(0).Phase);
        Frame(true, [Key.A, Key.B], At(5, 3), At(6, 0));
        Assert.Equal((true, false), (Input.MouseHeld(0), Input.MouseDown(0)));
        Assert.Equal((true, false), (Input.Held(Key.A), Input.Down(Key.A)));
        Assert.True(Input.Down(Key.B));
        Assert.Equal([FingerPhase.Moved, FingerPhase.Began], new[] { Input.Touch(0).Phase, Input.Touch(1).Phase });
        Frame(false, [], At(6, 0));
        // Finger 5 is missing from this frame but stays listed once more as Ended; finger 6 has
        // not moved. When 5 returns, it begins anew and comes after 6.
        Assert.Equal([FingerPhase.Ended, FingerPhase.Resting], new[] { Input.Touch(0).Phase, Input.Touch(1).Phase });
        Frame(false, [], At(5, 1), At(6, 0));
        Assert.Equal(2, Input.TouchCount);
        Assert.Equal((5, FingerPhase.Began), (Input.Touch(1).Id, Input.Touch(1).Phase));
        // Without new input the fingers count as lifted, and after the second step none is listed
        // any more.
        engine.Step(0);
        engine.Step(0);
        Assert.Equal(0, Input.TouchCount);
    }

    void WaitFor(Func<bool> done)
    {
        // Up to 1000 rounds of at least 5 ms give it 5 seconds or more. The engine is stepped in
        // between, so that work tied to its frames goes on while waiting.
        for (int i = 0; i < 1000 && !done(); i++)
        {
            Thread.Sleep(5);
            engine.Step(0);
        }
        Assert.True(done());
    }

    static int FreePort()
    {
        // Port 0 lets the system choose a free one. The probe is closed on return, so connecting
        // to that port is refused until a test listens there.
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
