/*
 * Tests load pictures by name from files placed in the local cache and check what the UI
 * components then show. Texture and Atlas write such files, TextureMgr and the atlas cache read
 * them, and UIUtils or a component puts the result on a RawImage or an Image. A name with an atlas
 * part, such as "Battle/a", leads to a sprite, a plain one such as "Hero" to a texture. The last
 * tests look at the drawn meshes, which they take from the platform's last draw after a frame has
 * passed.
 */
namespace Orvel.Tests;

/// <summary>Textures, atlases and fonts by name, and the components that show them.</summary>
public class PictureTests : UiStage
{
    /// <summary>
    /// Writes a header of three 32-bit numbers, 12 bytes in all, followed by the pixels. Nothing is
    /// checked here, so a test can write a size that does not fit the data.
    /// </summary>
    static void Texture(string file, int format, int width, int height, params byte[] pixels) =>
        LocalFileUtils.CacheFileLocal(
            "/texture/" + file,
            [
                .. BitConverter.GetBytes(format),
                .. BitConverter.GetBytes(width),
                .. BitConverter.GetBytes(height),
                .. pixels,
            ]
        );

    /// <summary>A sheet of four by two pixels with a sprite for each of its two halves.</summary>
    static void Atlas(string file, string name)
    {
        // 4 x 2 pixels of 4 bytes make the 32 bytes.
        byte[] sheet = new Texture(4, 2, new byte[32]).ToPng();
        string tree =
            """{ "texture": "#sheet", "sprites": { "a": { "rect": [0,0,2,2] }, "b": { "rect": [2,0,2,2] } } }""";
        // "#sheet" in the tree points to the zip entry sheet.png, so the two names have to agree.
        // Sprite b starts at x = 2, which is how tests tell it from a.
        LocalFileUtils.CacheFileLocal(
            "/atlas/" + file,
            Zip(("sheet.png", sheet), (name + ".atlas.json", System.Text.Encoding.UTF8.GetBytes(tree)))
        );
    }

    [Fact]
    public void A_downloaded_picture_is_read_and_shared()
    {
        Texture("hero.bytes", 5, 1, 2, 255, 10, 20, 30, 128, 1, 2, 3);
        // The file is found although the name has a capital and no ending.
        var texture = TextureMgr.Instance.LoadTex("Hero")!;
        Assert.Equal((1, 2), (texture.Width, texture.Height));
        // The file holds alpha first and the texture holds it last: 255, 10, 20, 30 becomes 10,
        // 20, 30, 255.
        Assert.Equal([10, 20, 30, 255, 1, 2, 3, 128], texture.Pixels);
        Assert.NotSame(texture, TextureMgr.Instance.LoadTex("hero.bytes"));

        RawImage one = Make<RawImage>("one", canvas),
            two = Make<RawImage>("two", canvas);
        Assert.True(UIUtils.SetTexture(one, "Hero") && UIUtils.SetTextureOrSprite(two, "Hero"));
        Assert.Same(one.Texture, two.Texture);
        // All three calls must fail for the whole to be false, so none is skipped. The unknown
        // name also takes the old picture off, as the next check shows.
        Assert.False(
            UIUtils.SetTexture(one, "none") || UIUtils.SetTexture(null, "Hero") || UIUtils.SetTexture(two, "")
        );
        Assert.Null(one.Texture);
        TextureMgr.Instance.ClearLoadStages();
        Assert.Null(TextureMgr.Instance.LoadTex("Hero"));
    }

    [Fact]
    public void A_picture_by_name_is_there_at_each_use_of_a_pooled_copy()
    {
        Texture("hero.bytes", 5, 1, 1, 1, 2, 3, 4);
        // Switched off, so that neither component wakes before sTex is set and the template itself
        // stays unused.
        var template = new Node("badge", canvas) { Active = false };
        template.Add<RawImage>();
        template.Add<UITextureAssign>().sTex = "Hero";
        var copy = Node.Spawn(template, canvas)!;
        for (int use = 0; use < 3; use++)
        {
            // Stands for the pool handing the copy out again. The first turn covers a fresh copy,
            // the other two a used one.
            copy.Renew(canvas);
            copy.Active = true;
            Pass(0.05f);
            Assert.Equal("Hero", copy.Get<RawImage>()!.Texture?.Name);
            // The assigner removes itself once the picture is set, so later uses depend on the
            // picture staying on the RawImage.
            Assert.Null(copy.Get<UITextureAssign>());
        }
    }

    [Fact]
    public void An_effect_that_is_used_again_reads_its_picture_only_once()
    {
        Texture("hero.bytes", 5, 1, 1, 1, 2, 3, 4);
        var template = new Node("spark") { Active = false };
        // White is the default of the shader; if the effect never set its picture, the set below
        // would hold white instead of Hero.
        var material = new Material(new Shader("spark").Declare("_Tex", Vorn.Texture.White));
        template.Add<MeshRenderer>().Shared = material;
        template.Add<FXTextureAssign>().SetTexInfo(0, "_Tex", "Hero");
        var copy = Node.Spawn(template)!;
        // Collects the textures seen over three uses. A second read would bring another texture
        // object and so a second entry.
        HashSet<Texture?> shown = [];
        for (int use = 0; use < 3; use++)
        {
            copy.Renew();
            copy.Active = true;
            Pass(0.05f);
            shown.Add(material.GetTexture(Shader.Id("_Tex")));
        }
        Assert.Equal("Hero", Assert.Single(shown)!.Name);
    }

    /// <summary>
    /// The rows break one rule at a time. 2 x 2 needs 16 bytes and has 15. -1 x -1 x 4 is 4, so the
    /// length alone would fit. 8193 x 1 needs 32772 bytes and has 40000, so it is the side that is
    /// too long. 65536 x 65536 x 4 is 2 to the power of 34, which wraps to 0 in 32 bits. The last
    /// row has enough bytes but an unknown format.
    /// </summary>
    [Theory]
    [InlineData(5, 2, 2, 15)]
    [InlineData(5, 0, 2, 16)]
    [InlineData(5, -1, -1, 4)]
    [InlineData(5, 8193, 1, 40000)]
    [InlineData(5, 65536, 65536, 16)]
    [InlineData(99, 1, 1, 16)]
    public void A_damaged_picture_is_no_picture(int format, int width, int height, int bytes)
    {
        Texture("bad.bytes", format, width, height, new byte[bytes]);
        Assert.Null(TextureMgr.Instance.LoadTex("bad"));
        // A bad file gives null and one logged line with its path, not an exception.
        Assert.Equal("texture/bad.bytes: no picture that can be read", Assert.Single(log.Errors));
    }

    [Fact]
    public void Sprites_are_found_by_atlas_and_name()
    {
        Atlas("atlasbattle.bytes", "Battle");
        UIResLoader.CreateInstance();
        var image = Make<Image>("image", canvas);
        Assert.True(UIUtils.SetAtlasAndSprite(image, "Battle/b"));
        Assert.Equal(2, image.Sprite!.Pixels.X);
        // Each of these must fail, so the chain runs to its end. The lost atlas is asked for twice
        // on purpose: the log below may name it just once.
        Assert.False(
            UIUtils.SetAtlasAndSprite(image, "Battle/b.c")
                || UIUtils.SetAtlasAndSprite(image, "Battle.none")
                || UIUtils.SetAtlasAndSprite(image, "")
                || UIUtils.SetAtlasAndSprite(image, "Lost/a")
                || UIUtils.SetAtlasAndSprite(image, "Lost/a")
        );
        Assert.Single(log.Errors, "Bundle cant be opened:Lost");
        // Unlike SetTexture, a failed call here leaves the old sprite in place.
        Assert.Equal("b", image.Sprite.Name);
        image.SpriteName = "battle.a"; // a template asks through the hook
        Assert.Equal("a", image.Sprite.Name);
        Assert.Equal((1, 2), (AtlasCache.Instance.mapBundle.Count, AtlasCache.Instance.mAtlasCache.Count));
        // Current is static and would otherwise outlast this test.
        UiResources.Current = null;
    }

    [Fact]
    public void One_name_shows_on_whichever_picture_can_show_it()
    {
        Atlas("atlasbattle.bytes", "Battle");
        Texture("hero.bytes", 5, 1, 1, 1, 2, 3, 4);
        RawImage raw = Make<RawImage>("raw", canvas);
        Image image = Make<Image>("image", canvas);
        (bool, bool, bool) Show(string name) =>
            (UIUtils.SetTextureOrSpriteAndAutoToggle(raw, image, name), raw.Node.Active, image.Node.Active);
        // A name that fits one kind of picture switches the other off, and a name that fits
        // neither switches off both.
        Assert.Equal((true, true, false), Show("hero"));
        Assert.Equal((true, false, true), Show("Battle/a"));
        Assert.Equal((false, false, false), Show("Battle/x"));
        Assert.Equal((false, false, false), Show(""));
    }

    [Fact]
    public void A_card_shows_no_block_where_a_picture_is_missing_and_its_next_one_all_the_same()
    {
        Atlas("atlasbattle.bytes", "Battle");
        Texture("hero.bytes", 5, 1, 1, 1, 2, 3, 4);
        var card = Make<UIBattleItem>("card", canvas);
        (card.imIcon, card.rimIcon) = (Make<Image>("sprite", canvas), Make<RawImage>("texture", canvas));
        // "Battle/a" comes again after the misses, to prove that a hidden icon returns.
        foreach (string icon in (string[])["Battle/a", "", "hero", "Battle/x", "Battle/a"])
        {
            card.ShowBattleItemConf(new() { icon = icon });
            Assert.Equal((icon == "Battle/a", icon == "hero"), (card.imIcon.Active, card.rimIcon.Active));
        }
        card.ShowBattleItemConf(null);
        Assert.True(UIUtils.SetAtlasAndSprite(card.imIcon, "Battle/b") && card.imIcon.Active); // by a script
    }

    [Fact]
    public void Items_and_skills_without_a_picture_show_neither_a_block_nor_the_last_picture()
    {
        Atlas("atlasbattle.bytes", "Battle");
        UIResLoader.CreateInstance();
        // Just the first turn of the loop runs with the canvas off; it is switched on at the end
        // of that turn and stays on.
        canvas.Active = false; // a screen may be filled before it shows
        Image[] icons = [.. Enumerable.Range(0, 6).Select(i => Make<Image>($"icon{i}", canvas))];
        foreach (var icon in icons)
            icon.SpriteName = "Battle/b"; // of its template
        var button = new Node("button").Add<UIItemButton>();
        (button.imIcon, button.imIconBG) = (icons[0], icons[1]);
        var fragments = new Node("fragments").Add<UIItemFragmentProgress>();
        fragments.imIcon = icons[2];
        var drop = new Node("drop").Add<UIBattleDropItemIconNodeItem>();
        drop.picIcon = icons[3];
        var slot = new Node("slot").Add<UISkillSlot>();
        slot.imIcon = icons[4];
        var skill = new Node("skill").Add<UISkillBtn>();
        skill.btnItem = skill.Node.Add<UIItemButton>();
        skill.btnItem.imIcon = icons[5];

        // The first name is empty, so the sprite of the template must go; later misses follow a
        // hit, so the last picture must go as well.
        foreach (string icon in (string[])["", "Battle/a", "Battle/x", "Battle/b", "", "Battle/a"])
        {
            var row = new Config.ItemBase.Types.Item { Idx = 7, Icon = icon };
            // The drop is given the number 7 and not the row, so the table has to hold the new row
            // before DoStart.
            ItemBaseConf.Instance.SetConf(new() { Item = { row } });
            var move = new SkillItem
            {
                skdetail = new() { icon = icon },
                skdetail_base = new(),
            };
            // The two names, split by the semicolon, are for the icon and its background.
            button.ShowItem(new(new(), new() { Icon = $"{icon};{icon}" }));
            fragments.ShowItemProgress(new(new(), row), 1);
            drop.DoStart(new(), 7, 1);
            slot.ShowSkill(move);
            skill.ShowItem(move);
            canvas.Active = true;
            // The last letter of the name is the sprite's own name: "Battle/a" gives "a". Null
            // means that the image must hold no sprite and not be live.
            string? found = icon is "Battle/a" or "Battle/b" ? icon[^1..] : null;
            Assert.All(icons, image => Assert.Equal((found, found != null), (image.Sprite?.Name, image.IsLive)));
        }
        UiResources.Current = null;
    }

    [Fact]
    public void Frames_are_switched_by_number()
    {
        Atlas("atlasbattle.bytes", "Battle");
        var digits = new Node("digits", canvas) { Active = false }.Add<UIFramedImage>();
        digits.lstSprite = ["Battle/a", "Battle/b", "Battle/x"];
        digits.nCurrentSel = 1;
        digits.bAutoMakePixPerfect = true;
        digits.Node.Active = true;
        // The frame chosen before waking is applied on waking, and the image takes the 2 x 2
        // pixels of the sprite as its size.
        Assert.Equal(("b", new Vector2(2, 2)), (digits.Sprite!.Name, digits.Rect.Rect.Size));
        digits.SetSprite(0);
        // With three frames the valid numbers are 0 to 2, so 3 and -1 are ignored and frame 0
        // stays.
        digits.SetSprite(3);
        digits.SetSprite(-1);
        Assert.Equal(("a", 0), (digits.Sprite.Name, digits.nCurrentSel));
    }

    [Fact]
    public void A_flip_book_shows_its_cells_in_turn()
    {
        var image = Make<RawImage>("book", canvas);
        var book = image.Node.Add<UIRawImageUVFrameAnimation>();
        book.nTextureSplitX = 4;
        book.nTextureSplitY = 2;
        Pass(0.16f, 0.01f);
        // A cell is 1/4 wide and 1/2 high. Counted from 0 along the rows, this is cell 1; the one
        // checked below is cell 4, the first of the second row.
        Assert.Equal(new Rect(0.25f, 0, 0.25f, 0.5f), image.Uv);
        Pass(0.1f, 0.01f);
        Assert.Equal(new Rect(0, 0.5f, 0.25f, 0.5f), image.Uv);
    }

    [Fact]
    public void Round_and_convex_pictures_fill_their_shape()
    {
        var white = new Texture(2, 2, new byte[16]);
        var round = Make<UIRoundRawImage>("round", canvas, 100, 60);
        // With the pivot at zero the picture spans 0 to 100 and 0 to 60, which gives the points
        // below whole numbers.
        round.Rect.Pivot = Vector2.Zero;
        round.Texture = white;
        var cut = Make<UITextureConvex>("cut", canvas, 10, 10);
        cut.Texture = white;
        cut.lstCorners = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)];
        var bare = Make<UITextureConvex>("bare", canvas);
        bare.Texture = white;
        // Two corners enclose no area, so this one must draw nothing, like the two graphics made
        // after it.
        bare.lstCorners = [new(0, 0), new(1, 0)];
        Make<UIRoundSprite>("none", canvas);
        Make<UIEmptyGraphic>("touch", canvas);
        Pass(0.05f);

        var drawn = ((NullPlatform)engine.Platform).LastDraw!.Items;
        // The round picture has 12 corners and 10 triangles, the convex one 4 and 2.
        Assert.Equal((16, 36), (drawn.Sum(item => item.Mesh.VertexCount), drawn.Sum(item => item.Mesh.IndexCount)));
        var points = drawn[0]
            .Mesh.Vertices.Select(v => canvas.PointToLocal(Vector3.Transform(v, drawn[0].World)))
            .ToArray();
        // Corner 0 is the middle of the top. With 12 corners, three steps are a quarter turn, so
        // corner 3 is the middle of the right side.
        Assert.Equal((new(50, 60), new(100, 30)), (Flat(points[0]), Flat(points[3])));
    }

    [Fact]
    public void A_round_sprite_shows_its_own_part_of_the_sheet()
    {
        var sheet = new Texture(8, 4, new byte[8 * 4 * 4]);
        Make<UIRoundSprite>("round", canvas).Sprite = new Sprite("right half", sheet, new(4, 0, 4, 4));
        Pass(0.05f);

        var mesh = Assert.Single(((NullPlatform)engine.Platform).LastDraw!.Items).Mesh;
        // The sprite covers 0.5 to 1 of the sheet's width, so its top middle is at 0.75 and its
        // right edge at 1.
        Assert.Equal((new(0.75f, 1), new(1, 0.5f)), (mesh.Uvs[0], mesh.Uvs[3]));
    }

    static Vector2 Flat(Vector3 v) => new(MathF.Round(v.X, 1), MathF.Round(v.Y, 1));
}
