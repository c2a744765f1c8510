/*
 * Times whole engine frames of three kinds of screen, each in an engine of its own that is
 * disposed before the next starts. Run asks the bench first, so the setup of an unwanted screen
 * costs nothing. The lobby comes from packed content and a login done by hand, while the list and
 * the form are built from bare nodes by Canvas and Part. Where something changes, the yardstick is
 * a frame in which nothing does.
 */
namespace Orvel.Bench;

/// <summary>
/// The game's screens: the real lobby standing still, a list that grows and shrinks, a form of many canvases.
/// </summary>
sealed class ScreenBench : IBenchCases
{
    /// <summary>
    /// Run passes these names to Wants and the cases pass them to Measure, so the filter and the
    /// result always agree.
    /// </summary>
    const string Still = "still lobby";
    const string Rows = "list of 0, 500, 10, 500 rows";
    const string Form = "form with 100 canvases, shown and hidden";
    const int HomeScene = 991000;

    public void Run(Bench bench)
    {
        if (bench.Wants(Still))
            Lobby(bench);
        if (bench.Wants(Rows))
            List(bench);
        if (bench.Wants(Form))
            Forms(bench);
    }

    /// <summary>Needs the content that "./play" packs.</summary>
    static void Lobby(Bench bench)
    {
        string content = GameEngine.FindContent();
        if (!Directory.Exists(content))
        {
            Console.WriteLine($"{Still}: left out, ./play has not packed the content yet");
            return;
        }
        string data = Directory.CreateTempSubdirectory("bench-").FullName;
        var screen = new NullPlatform();
        using (
            var engine = new Engine(
                new EngineOptions
                {
                    Content = content,
                    Data = data,
                    Platform = screen,
                    Layers = GameEngine.LayerNames,
                    Components = [typeof(Client).Assembly],
                }
            )
        )
        {
            Node.Spawn(ContentFiles.Load<Node>("Prefab/GameFramework"));
            Node.Spawn(ContentFiles.Load<Node>("Prefab/PubAudioPlayer"));
            engine.Step(0.02f);
            Enter(content);
            // 400 steps of 0.02 are eight seconds of game time, in which the lobby can open and
            // come to rest. Otherwise its opening would be measured as part of standing still.
            for (int i = 0; i < 400; i++)
                engine.Step(0.02f);
            if (Orvel.Lobby.UI == null)
                throw new InvalidOperationException("the lobby did not open");

            // Versions only add up, so a single sum says little. The difference between two sums
            // shows how many writes the 100 frames between them caused.
            int before = Written(screen);
            for (int i = 0; i < 100; i++)
                engine.Step(0.02f);
            Console.WriteLine($"{Still}: in 100 frames its screen wrote {Written(screen) - before} meshes anew");
            bench.Measure(Still, () => engine.Step(0.02f), "the same", () => engine.Step(0.02f));
        }
        // The folder goes only after the engine that uses it as its data folder is disposed.
        Directory.Delete(data, true);
    }

    /// <summary>How often the meshes of all canvases on the screen have been written so far.</summary>
    static int Written(NullPlatform screen)
    {
        // Needs at least one step before it, because LastDraw is taken to be there. Items with a
        // From are left out of the sum.
        int times = 0;
        foreach (DrawItem item in screen.LastDraw!.Items)
            if (item.From == null)
                times += item.Mesh.Version;
        return times;
    }

    /// <summary>Does the work of a login: loads scripts and tables, sets the user and enters the lobby.</summary>
    static void Enter(string content)
    {
        GameContext.mNetPackSessionMgr = null; // there is no server, so nothing must wait for its answers
        UIDisconnectTip.sLastMsg = "-"; // not empty, so that the scripts do not try to reconnect
        LoginLoad.InitBaseBundleRes();
        LoginLoad.LoadTranslation();
        LoginLoad.LoadScript();
        foreach (var (type, table) in StandIn.Tables.Load(Path.Combine(content, "standin")).Files)
            ServerConfigMgr.Instance.SetConfigFromBuffer(type, table);
        // The role's Pid repeats the user's Id, 7. The scripts and tables are loaded before this,
        // and the lobby is entered last, when all of it is in place.
        UserSelf.Cur!.SetUser(
            new()
            {
                Id = 7,
                Role =
                {
                    new Entity.Role
                    {
                        Id = 2,
                        Pid = 7,
                        Cls = 105,
                    },
                },
            }
        );
        Client.Cur!.EnterLobby();
    }

    static void List(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        var list = Part<UIList>(Canvas());
        var layout = list.Node.Add<LayoutGroup>();
        layout.Kind = LayoutKind.Column;
        layout.Cell = new(400, 60);
        list.bAutoCallReposition = true;
        var row = Part<UIListItem>(list.Node);
        Part<Image>(row.Node);
        Part<Label>(row.Node).Text = "500";
        // The row is complete, with its image and label, before it becomes the pattern that
        // Duplicate copies.
        list.mDuplicateFrom = row;
        int round = 0;
        int[] counts = [0, 500, 10, 500];
        // Shows the next count in turn and runs one frame. The round lives outside, so it carries
        // on from call to call.
        void Next()
        {
            list.Duplicate(counts[round++ % counts.Length]);
            engine.Step(0.02f);
        }
        // One full turn before measuring makes the first 500 rows and leaves round at a multiple
        // of four. A measured call therefore always goes from 500 to 0, 500, 10 and 500 again, in
        // four frames.
        for (int i = 0; i < counts.Length; i++)
            Next();
        bench.Measure(
            Rows,
            () =>
            {
                for (int i = 0; i < counts.Length; i++)
                    Next();
            },
            "a still frame",
            () => engine.Step(0.02f)
        );
    }

    static void Forms(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        var view = Part<UIView>(Canvas());
        var form = Part<UIForm>(view.Node);
        for (int i = 0; i < 100; i++)
        {
            var inner = Part<Canvas>(form.Node);
            inner.OwnOrder = true;
            inner.Order = i;
            Part<Image>(inner.Node);
        }
        // The form starts hidden, as each measured call leaves it, so the still frame is one
        // without the form. A call itself takes two frames, one shown and one hidden.
        form.Node.Active = false;
        bench.Measure(
            Form,
            () =>
            {
                view.ShowForm(form, 0, null);
                engine.Step(0.02f);
                view.HideForm(form);
                engine.Step(0.02f);
            },
            "a still frame",
            () => engine.Step(0.02f)
        );
    }

    static Node Canvas()
    {
        var eye = new Node("Camera") { LocalPosition = new(0, 0, -100) }.Add<Camera>();
        eye.Ortho = true;
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>().Camera = eye;
        return canvas;
    }

    /// <summary>
    /// Makes a child node, named after the component's type, with a UiRect and the component. The
    /// result's Node can be the parent of further parts.
    /// </summary>
    static T Part<T>(Node parent)
        where T : Component, new()
    {
        var node = new Node(typeof(T).Name, parent);
        node.Add<UiRect>();
        return node.Add<T>();
    }
}
