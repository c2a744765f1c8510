/*
 * Times frames of a busy HUD and of text whose glyphs must be made first. Each case builds its
 * canvas in its own engine, changes it through the components and then steps the engine, which
 * does the work being measured. The HUD is measured twice, with and without new texts, so the
 * difference is the price of the texts. The yardstick is a step without changes.
 */
namespace Orvel.Bench;

/// <summary>A fight's HUD and a screen full of text that was never shown before.</summary>
sealed class UiBench : IBenchCases
{
    /// <summary>Strips over an HP bar, which change all the time in a fight.</summary>
    sealed class Strips : Graphic
    {
        protected override void Fill(UiMesh mesh)
        {
            for (int i = 0; i < 100; i++)
                mesh.Quad(new(i * 4, -20, 3, 20), new(0, 0, 1, 1), Color);
        }
    }

    /// <summary>
    /// 64 different texts made in advance, so that formatting numbers is not part of the time.
    /// Number 13, for example, is 102947 % 99991 = 2956.
    /// </summary>
    static readonly string[] figures = [.. Enumerable.Range(0, 64).Select(i => (i * 7919 % 99991).ToString())];

    public void Run(Bench bench)
    {
        Hud(bench);
        NewGlyphs(bench);
    }

    static Node Canvas()
    {
        var eye = new Node("Camera") { LocalPosition = new(0, 0, -100) }.Add<Camera>();
        eye.Ortho = true;
        var canvas = new Node("Canvas");
        canvas.Add<CanvasFit>();
        canvas.Add<Canvas>().Camera = eye;
        return canvas;
    }

    static T Make<T>(Node parent, float x, float y)
        where T : Graphic, new()
    {
        var made = new Node("part", parent).Add<T>();
        made.Rect.Anchored = new(x, y);
        return made;
    }

    static void Hud(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        var canvas = Canvas();
        for (int i = 0; i < 11; i++)
        {
            var button = Make<Image>(canvas, i * 110 - 600, -400);
            for (int part = 0; part < 5; part++)
                Make<Image>(button.Node, part * 5, 0);
            Make<Label>(button.Node, 0, 0).Text = i.ToString();
        }
        var numbers = new Label[100];
        // Ten labels to a row: number 37 is at x = 350 and y = -160. From number 64 on, the texts
        // repeat.
        for (int i = 0; i < 100; i++)
            (numbers[i] = Make<Label>(canvas, i % 10 * 150 - 700, i / 10 * 80 - 400)).Text = figures[i % 64];
        var strips = Make<Strips>(canvas, 0, 500);

        int frame = 0;
        void Fly()
        {
            frame++;
            foreach (var n in numbers)
            {
                // In 100 frames a number goes up 50 times and down 50 times, so it does not drift
                // away however long the measurement runs.
                n.Node.LocalPosition += new Vector3(0, frame % 100 < 50 ? 1 : -1, 0);
                n.Color = new(1, 1, 1, frame % 100 * 0.01f);
            }
            // The strips do not move, so they have to be marked as changed for Fill to build their
            // 100 quads again.
            strips.SetDirty();
        }
        void Change()
        {
            // Picks one label in each row: in frame 7 these are 7, 17 and so on up to 97. A
            // label's turn comes every ten frames with a figure 9 or 19 places further on, so its
            // text does change.
            for (int i = 0; i < 10; i++)
                numbers[(frame + i * 10) % 100].Text = figures[(frame + i) % 64];
        }
        // Three full rounds of the movement, with changing texts, get first-time work out of the
        // way before anything is measured.
        for (int i = 0; i < 300; i++)
        {
            Fly();
            Change();
            engine.Step(0.02f);
        }
        bench.Measure(
            "fight HUD: numbers fly, strips change",
            () =>
            {
                Fly();
                engine.Step(0.02f);
            },
            "a still frame",
            () => engine.Step(0.02f)
        );
        bench.Measure(
            "fight HUD: 10 texts change too",
            () =>
            {
                Fly();
                Change();
                engine.Step(0.02f);
            },
            "a still frame",
            () => engine.Step(0.02f)
        );
    }

    static void NewGlyphs(Bench bench)
    {
        using var engine = new Engine(new EngineOptions());
        char[] text = new char[2000];
        // Steps of three give 2000 different characters, from U+4E00 to U+656D, all within the
        // block of common Chinese characters.
        for (int i = 0; i < text.Length; i++)
            text[i] = (char)('一' + i * 3);
        var label = Make<Label>(Canvas(), 0, 0);
        label.Rect.SizeOffset = new(1900, 1000);
        label.Text = new(text);
        int size = 0;
        // Each size has glyphs of its own, and the cache cannot hold all 40 sizes: whenever a size comes round again,
        // its glyphs are gone.
        bench.Measure(
            "2000 new Chinese glyphs in one frame",
            () =>
            {
                // Runs through the sizes 20 to 59 and starts over. The frame used as the yardstick
                // keeps the size, so it finds its glyphs ready.
                label.Size = 20 + size++ % 40;
                engine.Step(0.02f);
            },
            "the next frame",
            () => engine.Step(0.02f)
        );
    }
}
