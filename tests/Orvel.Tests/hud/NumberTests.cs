/*
 * Tests the numbers that spring up from hits and the counter of a combo, on small panels built
 * with the helpers of HudStage. Display makes a number display with room for three, and Flying
 * reads its texts as one string. The tests send hits through the screen, the damage root or a
 * display itself, let time run, and compare texts, heights and list sizes. xUnit makes a new
 * instance of the class for every test case, so a panel hung on the inherited screen belongs to
 * one case.
 */
namespace Orvel.Tests;

/// <summary>Numbers that fly, and the count of a combo.</summary>
public sealed class NumberTests : HudStage
{
    /// <summary>
    /// The spawn range is zero, so no random offset disturbs the heights that tests compare. author
    /// runs last and can override what is set here; the one frame at the end lets the display start
    /// before numbers are added.
    /// </summary>
    BattleNumDisplay Display(Action<BattleNumDisplay>? author = null)
    {
        var display = Authored<BattleNumDisplay>(display =>
        {
            display.m_nMaxCount = 3;
            display.m_SpringRamdonSpawnRange = default;
            display.m_springEffectorOffsetX = new();
            display.m_springEffectorOffsetY = new();
            display.m_resNumber = UiStage.Make<GUINumberSpringEffector>("Number", display.Node).Node;
            display.m_resNumber.Get<GUINumberSpringEffector>()!.m_num = UiStage.Make<UINumberTexture>(
                "Text",
                display.m_resNumber
            );
            author?.Invoke(display);
        });
        Frames(1);
        return display;
    }

    /// <summary>
    /// Keeps the order of the list, so one string checks texts, order and count together.
    /// </summary>
    static string Flying(BattleNumDisplay display) =>
        string.Join(' ', display.lstSpringNumbers.Select(number => number.m_num!.text));

    /// <summary>
    /// A dcr hit shares the critical display and a miss goes to the normal one. In the last row the
    /// target is the hero himself, which outranks the type, so even a critical hit lands in "self".
    /// </summary>
    [Theory]
    [InlineData(eBattlePlayerDamageType.dcr, false, "critical")]
    [InlineData(eBattlePlayerDamageType.critical, false, "critical")]
    [InlineData(eBattlePlayerDamageType.miss, false, "normal")]
    [InlineData(eBattlePlayerDamageType.critical, true, "self")]
    public void Each_kind_of_hit_shows_its_damage_in_the_display_for_it(
        eBattlePlayerDamageType type,
        bool onHero,
        string shown
    )
    {
        var root = screen.mUIDamNum = Part<UIDamageNumRoot>();
        (root.DamageNumDisplay_NormalHit, root.DamageNumDisplay_Critical, root.DamageNumDisplay_Self) = (
            Display(),
            Display(),
            Display()
        );
        var hero = Steered();
        screen.ShowHitResult(
            new()
            {
                plAttacker = hero,
                plTarget = onHero ? hero : Enemy(11, 100),
                fDamage = 12340,
                fDamageExtra = 5.4f,
                eDamageType = (int)type,
            }
        );
        // The damage is shortened to thousands. The three counts add up to 1, which proves that
        // the two other displays stayed empty.
        Assert.Equal(
            ("12K", 1),
            (
                Flying(
                    shown switch
                    {
                        "critical" => root.DamageNumDisplay_Critical,
                        "normal" => root.DamageNumDisplay_NormalHit,
                        _ => root.DamageNumDisplay_Self,
                    }
                ),
                root.DamageNumDisplay_NormalHit.lstSpringNumbers.Count
                    + root.DamageNumDisplay_Critical.lstSpringNumbers.Count
                    + root.DamageNumDisplay_Self.lstSpringNumbers.Count
            )
        );
        screen.ShowHeal(hero, 5); // must not fail although there is no display for healing
    }

    [Fact]
    public void The_oldest_number_makes_room_and_all_are_used_again()
    {
        var display = Display();
        for (int i = 1; i <= 4; i++)
            display.AddGUINumberSpringSimple(i, default);
        // With room for three, the fourth number takes over the object of the first, so nothing is
        // left in lstRecycled. After 1.1 seconds all three have run out and lie there for reuse.
        Assert.Equal(("2 3 4", 0), (Flying(display), display.lstRecycled.Count));
        Seconds(1.1f);
        Assert.Equal(("", 3), (Flying(display), display.lstRecycled.Count));
    }

    [Fact]
    public void A_display_without_a_template_for_its_numbers_logs_that()
    {
        Authored<BattleNumDisplay>(_ => { }).AddGUINumberSpringSimple(1, default);
        Assert.Contains(log.Errors, line => line.Contains("number resource"));
    }

    [Fact]
    public void Quick_hits_push_the_numbers_of_their_group_up()
    {
        var display = Display(display =>
            (display.bEnablePushUp, display.fPushUpDist, display.fPushUpIntervalMax, display.fPushUpRangeX) = (
                true,
                2,
                0.2f,
                1
            )
        );
        void Hit(float x = 0) => display.AddGUINumberSpring(new() { fDamage = 1, vHitPos = new(x, 0, 0) });
        float Height(int i) => MathF.Round(display.lstSpringNumbers[i].vWorldPos.Y, 2);
        Hit();
        Hit(5);
        Seconds(0.1f);
        Hit();
        Seconds(0.4f);
        // The third hit comes 0.1 seconds after the first at the same X and lifts it by 2. The
        // second stands 5 away, outside the range of 1, and stays at 0.
        Assert.Equal((2, 0, 0), (Height(0), Height(1), Height(2)));
        Hit();
        Seconds(0.4f);
        // The fourth hit drops the oldest number, so index 1 is now the third hit. That came 0.4
        // seconds earlier, more than the 0.2 allowed, and is not lifted.
        Assert.Equal(0, Height(1));
    }

    [Fact]
    public void Numbers_of_one_moment_stand_one_over_the_other_whatever_their_kind()
    {
        void Stacks(BattleNumDisplay display)
        {
            display.bEnablePushUp = true;
            display.fPushUpDist = 2;
            display.fPushUpIntervalMax = 0.2f;
            display.fPushUpRangeYMin = -0.1f;
        }
        var root = Part<UIDamageNumRoot>();
        var plain = root.DamageNumDisplay_NormalHit = Display(Stacks);
        var critical = root.DamageNumDisplay_Critical = Display(Stacks);
        // Pushing has to work across the displays of the root: the critical number lifts both
        // normal ones, though they are in another list. The first is lifted twice to 4, the second
        // once to 2, and the critical one stays at 0.
        root.GUIShowDamageNum(new() { DamageType = eBattlePlayerDamageType.normal }, false);
        root.GUIShowDamageNum(new() { DamageType = eBattlePlayerDamageType.normal }, false);
        root.GUIShowDamageNum(new() { DamageType = eBattlePlayerDamageType.critical }, false);
        Seconds(0.5f);
        var numbers = plain.lstSpringNumbers.Concat(critical.lstSpringNumbers);
        Assert.Equal([4, 2, 0], numbers.Select(number => MathF.Round(number.vWorldPos.Y, 2)));
    }

    [Fact]
    public void Digits_are_drawn_from_their_cells_of_the_texture()
    {
        var number = Part<UINumberTexture>(200, 80);
        number.Texture = new Texture(4, 4, new byte[64]);
        number.text = "7M";
        // A step of zero seconds draws a frame without moving time.
        engine.Step(0);
        // Four vertices for a character make 8, so M begins at index 4. Cells are a quarter wide
        // and high and V counts from the bottom: the second row from the top spans 0.5 to 0.75, so
        // "7" begins at V 0.5.
        var mesh = Assert
            .Single(((NullPlatform)engine.Platform).LastDraw!.Items, item => item.Mesh.VertexCount > 0)
            .Mesh;
        // "7" is in the second row and the last column, M in the third row and the last column.
        Assert.Equal((8, new(0.75f, 0.5f), new(0.75f, 0.25f)), (mesh.VertexCount, mesh.Uvs[0], mesh.Uvs[4]));
    }

    [Fact]
    public void A_combo_counts_up_to_999_and_goes_after_a_while()
    {
        var panel = Authored<UIComboNumPanel>(panel =>
        {
            // The units come first in arPics, and a picture has ten sprites, so nCurrentSel is the
            // digit itself.
            panel.arPics = [.. Enumerable.Range(0, 3).Select(_ => UiStage.Make<UIFramedImage>("Digit", panel.Node))];
            foreach (var pic in panel.arPics)
                pic!.lstSprite = [.. Enumerable.Range(0, 10).Select(digit => $"d/{digit}")];
            (panel.trNumParent, panel.fOffsetXNum2, panel.antDecres) = (
                new Node("Digits", panel.Node),
                30,
                Sign(panel.Node, "Play")
            );
        });
        string Shown() =>
            string.Concat(panel.arPics.Reverse().Where(pic => pic!.Node.Active).Select(pic => pic!.nCurrentSel));
        Frames(1);
        Assert.False(panel.Node.Active);
        panel.OnComboUpdate(3, 100);
        string counted = "";
        // The count moves by one a frame: 3 is reached in the third, and the fourth must not go
        // past it.
        for (int i = 0; i < 4; i++)
        {
            Frames(1);
            counted += Shown() + " ";
        }
        Assert.Equal("1 2 3 3 ", counted);
        panel.OnComboUpdate(12, 100);
        Seconds(1);
        Assert.Equal(("12", 30), (Shown(), panel.trNumParent!.LocalPosition.X));
        // A count of 0 hides the panel at once, without waiting for its time to run out.
        panel.OnComboUpdate(0, 0);
        Assert.False(panel.Node.Active);
        panel.OnComboUpdate(1, 5);
        Assert.Equal((true, true), (panel.Node.Active, panel.antDecres!.Node.Active));
        Seconds(3.2f);
        Assert.False(panel.Node.Active);
        // Steps of 500 bring the count up within 0.2 seconds. Three pictures cannot show 1000, so
        // the display stops at 999.
        panel.nNumPerStep = 500;
        panel.OnComboUpdate(1000, 5);
        Seconds(0.2f);
        Assert.Equal("999", Shown());
    }
}
