/*
 * Checks how canvases turn a tree of graphics into meshes: their order, how many pictures share a
 * mesh, what is rebuilt after a change, and the shapes that images produce. A test builds nodes
 * with Make, steps the engine, and then looks at the items from Drawn and the vertices from
 * Points. Counted, Broken and Vanishing are graphics whose Fill counts its calls, fails or draws
 * nothing, which makes the canvas's own decisions visible. Changes show only after the next step
 * or a direct call of Canvas.UpdateAll.
 */
namespace Vorn.Tests;

public class CanvasTests : UiWorld
{
    sealed class Counted : Graphic
    {
        /// <summary>
        /// Counts how often the canvas asks for new vertices; a move or a fade should leave it as
        /// it is.
        /// </summary>
        public int Fills;

        protected internal override void Fill(UiMesh mesh)
        {
            Fills++;
            mesh.Quad(Rect.Rect, new(0, 0, 1, 1), Color);
        }
    }

    sealed class Broken : Graphic
    {
        /// <summary>
        /// The triangle names three vertices, but none was added before it.
        /// </summary>
        protected internal override void Fill(UiMesh mesh) => mesh.Triangle(0, 1, 2);
    }

    /// <summary>What the drawn rectangles show, in drawing order.</summary>
    Texture?[] Pictures() =>
        [
            .. Drawn()
                .SelectMany(i =>
                    i.Mesh.LightUvs.Take(i.Mesh.VertexCount)
                        .Where((_, n) => n % 4 == 0)
                        .Select(number =>
                            i.Block!.GetTexture(Shader.Id(number.X == 0 ? "_MainTex" : $"_Picture{number.X}"))
                        )
                ),
        ];

    static Texture Picture() => new(2, 2, new byte[16]);

    [Fact]
    public void Graphics_are_drawn_in_tree_order_and_ordered_canvases_over_them()
    {
        Texture a = Picture(),
            b = Picture(),
            c = Picture();
        Make<RawImage>("under", Main.Node).Texture = a;
        var over = Make<Canvas>("over", Main.Node);
        over.OwnOrder = true;
        over.Order = 100;
        Make<RawImage>("in", over.Node).Texture = b;
        Make<RawImage>("after", Main.Node).Texture = c;
        Make<RawImage>("also", Main.Node, 20).Texture = c;
        Step();
        // With its own order of 100 the canvas comes last, though it stands second in the tree.
        Assert.Equal([a, c, c, b], Pictures());
        // Three items carry four pictures, so neighbours can share one.
        Assert.Equal(3, Drawn().Count);
        over.OwnOrder = false;
        Step();
        Assert.Equal([a, b, c, c], Pictures());
        // Moves the canvas before "under", and its picture goes along.
        over.Node.Index = 0;
        Step();
        Assert.Equal([b, a, c, c], Pictures());
        over.Active = false;
        Step();
        Assert.Equal([a, c, c], Pictures());
    }

    [Fact]
    public void More_pictures_than_one_mesh_holds_make_a_second_one()
    {
        // Twelve different pictures are more than CanvasMesh.MostPictures allows in one mesh.
        var all = Enumerable.Range(0, 12).Select(_ => Make<RawImage>("p", Main.Node)).ToArray();
        foreach (var p in all)
            p.Texture = Picture();
        Step();
        Assert.Equal(2, Drawn().Count);
        all[3].Texture = Picture();
        // Uses a picture again that an earlier graphic already shows, so the numbers of the
        // pictures have to be found anew.
        all[10].Texture = all[0].Texture;
        Step();
        Assert.Equal(all.Select(p => p.Texture), Pictures());
    }

    [Fact]
    public void Only_changed_graphics_are_filled_again()
    {
        var all = Enumerable.Range(0, 50).Select(i => Make<Counted>("g", Main.Node, i)).ToArray();
        Step();
        var mesh = Drawn().Single().Mesh;
        int version = mesh.Version;
        Step();
        // A step without changes must not touch the mesh, or it would be sent again for nothing.
        Assert.Equal(version, mesh.Version);
        all[7].Color = new(1, 0, 0);
        all[8].Node.LocalPosition = new(500, 0, 0);
        Step();
        // Only the new colour needs a fill. The moved graphic keeps its shape and just has its
        // vertices placed anew, and both changes together raise the version by one.
        Assert.Equal(50 + 1, all.Sum(g => g.Fills));
        Assert.Equal(version + 1, mesh.Version);
        Assert.Equal(new Color(1, 0, 0), mesh.Colors[7 * 4]);
        // The first corner of a 100 x 100 rectangle round (500, 0).
        Assert.Equal(new Vector2(450, -50), Points()[8 * 4]);
        all[9].Active = false;
        Step();
        Assert.Equal(50 + 1, all.Sum(g => g.Fills));
        // One graphic less takes four vertices away, without another fill of the others.
        Assert.Equal(49 * 4, Points().Length);
    }

    [Fact]
    public void A_canvas_with_moving_graphics_allocates_nothing()
    {
        var all = Enumerable.Range(0, 100).Select(i => Make<Image>("g", Main.Node, i)).ToArray();
        Make<Label>("t", Main.Node).Text = "100";
        // These steps come before the measurement, so that the first building of the meshes is not
        // counted.
        for (int i = 0; i < 5; i++)
            Step();
        // Each run moves all the images 20 times and sets the colour of a different one each time.
        // Canvas.UpdateAll is called directly to measure the canvases without the rest of an
        // engine step.
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 20; i++)
                {
                    foreach (var g in all)
                        g.Node.LocalPosition += Vector3.UnitX;
                    all[i].Color = new(0, i * 0.01f, 0);
                    Canvas.UpdateAll();
                }
            })
        );
    }

    [Fact]
    public void Groups_fade_and_masks_clip_what_is_below_them()
    {
        var outer = Make<CanvasGroup>("outer", Main.Node);
        outer.Alpha = 0.5f;
        var inner = Make<CanvasGroup>("inner", outer.Node);
        var inside = Make<Canvas>("canvas", inner.Node); // groups and masks above it apply inside it, too
        inner.Node.Add<ClipArea>();
        var g = Make<Counted>("g", inside.Node, 40);
        g.Color = new(1, 1, 1, 0.8f);
        Step();
        var item = Drawn().Single();
        // The inner group has its default alpha, so the outer 0.5 and the graphic's own 0.8 give
        // 0.4.
        Assert.Equal(0.5f * 0.8f, item.Mesh.Colors[0].A, 1e-6f);
        Assert.True(
            Vector4.Distance(
                new(910, 490, 100, 100),
                new(item.Clip!.Value.X, item.Clip.Value.Y, item.Clip.Value.Width, item.Clip.Value.Height)
            ) < 0.01f,
            item.Clip.ToString()
        );
        inner.Alpha = 0;
        Step();
        // The same mesh now holds the new alpha, and the graphic was not filled again for it.
        Assert.Equal((0f, 1), (item.Mesh.Colors[0].A, g.Fills));
    }

    [Fact]
    public void A_broken_graphic_is_logged_and_others_are_drawn_until_they_are_destroyed()
    {
        Make<Broken>("broken", Main.Node);
        var g = Make<Counted>("g", Main.Node);
        Step();
        // The failed fill costs only the broken graphic its place; the other one still reaches the
        // screen.
        Assert.Single(Drawn());
        Assert.Contains(Log, l => l.Contains("Broken"));
        Engine.Destroy(g.Node);
        Step();
        Assert.Empty(Drawn());
    }

    [Fact]
    public void A_sliced_image_keeps_the_size_of_its_borders_unless_it_is_too_narrow_for_them()
    {
        var image = Bordered(ImageKind.Sliced);
        Step();
        var mesh = Drawn().Single().Mesh;
        // Four columns by four rows of vertices, and nine cells of six indices each.
        Assert.Equal((16, 54), (mesh.VertexCount, mesh.IndexCount));
        // Vertex 5 is the inner corner of the first border: (-50, -30) plus 10 each way. Its U is
        // 10 of the texture's 100 pixels.
        Assert.Equal((new Vector2(-40, -20), 0.1f), (Points()[5], MathF.Round(mesh.Uvs[5].X, 4)));
        image.Rect.SizeOffset = new(10, 60); // narrower than its two borders
        Step();
        // Two borders of 10 do not fit into a width of 10, so each shrinks to 5 and the middle has
        // no width.
        Assert.Equal([-5f, 0, 0, 5], Points()[..4].Select(p => p.X));
    }

    /// <summary>An image of 100 × 60. Its sprite has 40 × 40 pixels, and a border of 10.</summary>
    Image Bordered(ImageKind kind)
    {
        var image = Make<Image>("i", Main.Node, 0, 0, 100, 60);
        image.Sprite = new("s", new(100, 100, new byte[40000]), new(0, 0, 40, 40), new(10, 10, 10, 10));
        image.Kind = kind;
        return image;
    }

    [Fact]
    public void A_filled_image_shows_a_fraction_from_the_left_or_round_its_middle()
    {
        var image = Bordered(ImageKind.Filled);
        image.Amount = 0.25f;
        image.SetNativeSize();
        Step();
        // The native size is the sprite's 40 x 40, from -20 to 20. A quarter of that width ends at
        // -10.
        Assert.Equal([new(-20, -20), new(-20, 20), new(-10, 20), new(-10, -20)], Points()[..4]);
        image.Way = FillWay.Radial;
        Step();
        // A quarter turn starts at the top and goes clockwise, which fills the upper right;
        // reversed, it fills the upper left.
        Assert.Equal([new(0, 0), new(0, 20), new(20, 20), new(20, 0)], Points()[..4]);
        image.Reverse = true;
        Step();
        Assert.Equal([new(0, 0), new(0, 20), new(-20, 20), new(-20, 0)], Points()[..4]);
        image.Amount = float.NaN;
        Assert.Equal(0, image.Amount);
    }

    sealed class Vanishing : Graphic
    {
        /// <summary>
        /// Plain fields tell the canvas nothing, so a test has to call SetDirty after it changes
        /// them.
        /// </summary>
        public Texture? Shown;
        public bool IsEmpty;

        public override Texture? MainTexture => Shown;

        protected internal override void Fill(UiMesh mesh)
        {
            if (!IsEmpty)
                mesh.Quad(Rect.Rect, new(0, 0, 1, 1), Color);
        }
    }

    [Fact]
    public void A_graphic_that_draws_nothing_brings_no_ninth_picture_into_a_full_mesh()
    {
        // Starts at 1 to leave exactly one place in the mesh for the picture of the last graphic.
        for (int i = 1; i < CanvasMesh.MostPictures; i++)
            Make<RawImage>("picture", Main.Node).Texture = Picture();
        var last = Make<Vanishing>("last", Main.Node);
        last.Shown = Picture();
        Step();
        Assert.Single(Drawn());

        (last.Shown, last.IsEmpty) = (Picture(), true);
        // The graphic now has a new picture but no vertices, while the mesh was already full.
        last.SetDirty();
        Step();
        last.IsEmpty = false;
        last.SetDirty();
        Step();
        // Once it draws again, its quad has to refer to the new picture and not to one that took
        // its number before.
        Assert.Same(last.Shown, Pictures()[^1]);
    }
}
