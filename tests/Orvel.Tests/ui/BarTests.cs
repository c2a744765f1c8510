/*
 * Runs progress bars, score counters, countdowns and the typewriter on a test canvas and compares
 * what they show and report with worked values. A test builds a widget with Make, sets its fields,
 * starts it and lets time go by with Pass or engine.Step before it reads texts, sizes and values.
 * Widgets that report events do so to a node from Script, and Told returns the names in the order
 * they came. Modes, formats and event names are set before the call that starts a widget, since
 * several of them write their first text at once.
 */
namespace Orvel.Tests;

/// <summary>Bars, numbers and texts that run to their value.</summary>
public class BarTests : TouchStage
{
    /// <summary>
    /// Each whole number that is crossed counts as a lap. From 0.3 to 2.5 the bar crosses 1 and 2,
    /// which gives two "Began" and a rest at 0.5. From 0.7 down to -1.25 it crosses 0 and -1 and
    /// rests at 0.25, the fraction of 1.25, not at 0.75 as wrapping round would give. From 0.8 to
    /// 0.2 nothing is crossed, so only the end is reported.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 2.5f, "Began, Began, Ended", 0.5f)]
    [InlineData(0.7f, -1.25f, "Began, Began, Ended", 0.25f)]
    [InlineData(0.8f, 0.2f, "Ended", 0.2f)]
    public void A_bar_runs_its_laps_and_a_last_part(float from, float to, string expected, float end)
    {
        var bar = Make<UIExtensionProgressBar>("Bar", canvas);
        (bar.pb, bar.mNodeEvent) = (bar.Node.Add<Slider>(), Script("Began", "Ended"));
        bar.sPBRoundEndEvent = "Began";
        bar.sPBEndEvent = "Ended";
        bar.Play(from, to);
        Pass(12);
        Assert.Equal((expected, end), (Told(), MathF.Round(bar.pb.Value, 4)));
        // Told hands out only what came since it was last read, so the empty text below means that
        // this second play reported nothing in its two seconds.
        bar.Play(0, 0.1f);
        Pass(2);
        Assert.Equal("", Told());
    }

    [Fact]
    public void Two_bars_are_as_wide_as_their_share()
    {
        var exp = Make<UIExpBar>("Exp", canvas);
        // The node stays off while its fields are filled in, so the bar first becomes active as a
        // copy that has all its parts.
        exp.Node.Active = false;
        (exp.imBar1, exp.imBar2, exp.trBarTip) = (
            Make<Image>("1", exp.Node, 301, x: 20),
            Make<Image>("2", exp.Node, 200),
            new Node("Tip", exp.Node)
        );
        var bars = Node.Spawn(exp.Node, canvas)!;
        bars.Active = true;
        var copy = bars.Get<UIExpBar>()!;
        // Half of 301 is 150.5, which is cut to 150. A share of 2 is capped at 1 and leaves the
        // second bar at its full 200. The tip stands at the end of the first bar, 20 + 150 = 170.
        copy.SetValue(0.5f, 2);
        Assert.Equal(
            (150, 200, 170),
            (copy.imBar1!.Rect.Rect.Width, copy.imBar2!.Rect.Rect.Width, copy.trBarTip!.LocalPosition.X)
        );
    }

    [Fact]
    public void A_slider_runs_for_its_time_and_its_text_follows()
    {
        var slide = Make<UIProgressAnimate>("Bar", canvas);
        slide.m_ProgressBar = slide.Node.Add<Slider>();
        var text = slide.Node.Add<UISliderText>();
        text.txt = Make<Label>("Text", slide.Node);
        // The arguments are start, end and seconds. Passing 0.6 seconds overshoots the 0.51, and
        // the value must then be exactly the end, without a rest from adding up steps.
        slide.Animate(0.2f, 0.372f, 0.51f);
        Pass(0.6f);
        Assert.Equal("37%", text.txt.Text);
        Assert.Equal(0.372f, slide.m_ProgressBar.Value);
        // As a float the value is shown as it is with a percent sign behind it, not multiplied by
        // 100. The text follows the slider's change at once, without a step.
        text.eShowType = UISliderText.eType.eFloat;
        slide.m_ProgressBar.Value = 1 / 3f;
        Assert.Equal("0.3333333%", text.txt.Text);
    }

    [Fact]
    public void A_score_counts_up_and_reports_each_number_with_its_gain()
    {
        var score = Make<UIScoreAnimate>("Score", canvas);
        score.m_NodeEvent = Script("Went");
        score.m_CallEvent = "Went";
        // Half way the score is 100 + 99.5 / 2 = 149.75, reported as 149 with a gain of 49. The
        // running numbers are cut to whole ones; only the last report carries the exact 199.5,
        // while its gain stays the whole 99.
        score.Animate(100, 199.5f, 0.1f);
        Pass(0.5f);
        Assert.Equal("Went 100 0, Went 149 49, Went 199 99, Went 199.5 99", Told());
    }

    /// <summary>
    /// 93600 seconds are 86400 + 2 * 3600, so from a day on only days and hours are shown. 18429 is
    /// 5 * 3600 + 7 * 60 + 9. Times below zero show as zero in each mode, eMS adds hours from
    /// exactly 3600 on, and a mode outside the enum gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(UICountDown.eMode.eNORMAL, 93600, "01 天 02 时")]
    [InlineData(UICountDown.eMode.eNORMAL, 18429, "05：07：09")]
    [InlineData(UICountDown.eMode.eNORMAL, -3905, "00：00：00")]
    [InlineData(UICountDown.eMode.eMS, -5, "00：00")]
    [InlineData(UICountDown.eMode.eS, -5, "0")]
    [InlineData(UICountDown.eMode.eMS, 299, "04：59")]
    [InlineData(UICountDown.eMode.eMS, 3600, "01：00：00")]
    [InlineData(UICountDown.eMode.eMS, 3601, "01：00：01")]
    [InlineData(UICountDown.eMode.eS, 3, "3")]
    [InlineData((UICountDown.eMode)9, 3, "")]
    public void Remaining_times_have_their_formats(UICountDown.eMode mode, int seconds, string expected)
    {
        var clock = Make<UITextLocalize>("Clock", canvas).Node.Add<UICountDown>();
        // The mode has to be set first, because SetCountDownSecond writes the text straight away
        // and no step follows here.
        clock.nMode = mode;
        clock.SetCountDownSecond(seconds);
        Assert.Equal(expected, clock.ltxtuitxt!.Text);
    }

    [Fact]
    public void A_template_can_set_the_remaining_time()
    {
        Template(
            "Clock",
            """{ "components": [ { "type": "UITextLocalize" }, { "type": "UICountDown", "fSec": 90 } ] }"""
        );
        Node clock = UIFormRes.LoadUIObjectFromBundle("", "Clock", canvas)!;
        // After 0.05 seconds 89.95 are left, and this format cuts the fraction: 1 minute and 29
        // seconds.
        Pass(0.05f);
        Assert.Equal("00：01：29", clock.Get<UITextLocalize>()!.Text);
    }

    [Fact]
    public void A_countdown_follows_its_own_time_and_ends_once()
    {
        var clock = Make<UITextLocalize>("Clock", canvas).Node.Add<UICountDown>();
        clock.mNodeEvent = Script("Ended");
        clock.sCountDownZeroEvent = "Ended";
        clock.nMode = UICountDown.eMode.eS;
        float speed = 0;
        // The lambda reads the variable at each call, so assigning to speed later changes the pace
        // of the running clock. At 0 it stands still.
        clock.cbGetTimeScale = () => speed;
        clock.SetCountDownSecond(3);
        Pass(2);
        Assert.Equal("3", clock.ltxtuitxt!.Text);
        speed = 2;
        // At double speed 0.6 seconds take off 1.2, which leaves 1.8. The seconds mode shows that
        // as 2 and does not cut it to 1.
        Pass(0.6f);
        Assert.Equal("2", clock.ltxtuitxt.Text);
        Pass(3);
        Assert.Equal(("0", "Ended"), (clock.ltxtuitxt.Text, Told()));
    }

    [Fact]
    public void A_text_is_typed_out_and_coloured_spans_come_whole()
    {
        var writer = Make<UITextLocalize>("Line", canvas).Node.Add<UILabelTypeWriter>();
        string typed = "";
        writer.CBShowChar = letter => typed += letter;
        // Twenty letters a second make 0.05 seconds for each; the first step is slightly longer so
        // that rounding cannot hold the first letter back.
        writer.nCharPerSec = 20;
        writer.ShowText("a<b>bc</b>d|ef");
        string Now() => writer.txtDest!.Text;
        // The bar only marks a paragraph and is not shown. The 11 is the index of "e" in the text
        // without it, with the tags counted.
        Assert.Equal(("", true, 11), (Now(), writer.IsDoing, Assert.Single(writer.lstParagraphStart)));
        engine.Step(0.051f);
        Assert.Equal("a", Now());
        engine.Step(0.05f);
        Assert.Equal("a<b>bc</b>", Now());
        // The letter "d" would be due within the next 0.1 seconds; the extra wait holds it back.
        writer.fSpecWaitSec = 0.1f;
        Pass(0.1f);
        Assert.Equal("a<b>bc</b>", Now());
        writer.FastForwardToParagraph();
        Assert.Equal("a<b>bc</b>d", Now());
        // With no further paragraph this runs to the end. The letters that were skipped to, "def",
        // are shown but never given to CBShowChar, so typed lacks them.
        writer.FastForwardToParagraph();
        Assert.Equal(("a<b>bc</b>def", false, "a<b>bc</b>"), (Now(), writer.IsDoing, typed));

        // Spans that touch, and a "<" that opens no tag, must neither stall the typing nor lose a
        // letter.
        writer.ShowText("<b>x</b><b>y</b> < z");
        Pass(2);
        Assert.Equal("<b>x</b><b>y</b> < z", Now());
    }

    [Fact]
    public void A_word_that_is_typed_is_in_its_line_from_the_first_letter_on()
    {
        var line = Make<UITextLocalize>("Line", canvas);
        line.Rect.SetSize(0, 100);
        line.Size = 20;
        var writer = line.Node.Add<UILabelTypeWriter>();
        writer.ShowText("aaaa bbbbbbbb");
        // Six letters are "aaaa b". The size must already be that of the whole text, or the second
        // word could change lines while it is typed.
        writer.FastForwardToPos(6);
        var size = line.TextSize;
        writer.FastForwardToEnd();
        Assert.Equal(("aaaa bbbbbbbb", size), (line.Text, line.TextSize));

        writer.FastForwardToPos(1);
        line.Text = "a"; // set from elsewhere, to what is shown already
        Assert.True(line.TextSize.Y < size.Y, "it does not make room for the rest of the typed text");
    }

    UIMixtureControl Mixture()
    {
        var mix = Make<UIMixtureControl>("Mix", canvas);
        (mix.pb, mix.imPicOld, mix.ltxt, mix.mNodeEvent) = (
            mix.Node.Add<Slider>(),
            Make<Image>("Old", mix.Node),
            Make<UITextLocalize>("Text", mix.Node),
            Script("Began", "Ended")
        );
        mix.sPBRoundEndEvent = "Began";
        mix.sPBEndEvent = "Ended";
        return mix;
    }

    [Fact]
    public void A_value_grows_as_a_bar_and_a_number_over_several_rounds()
    {
        var mix = Mixture();
        // Without a Play the control reports nothing and switches itself off.
        Pass(0.1f);
        Assert.Equal(("", false), (Told(), mix.Active));
        // The start of -5 is raised to 0, so half way the number is 50 and not 47.
        mix.SetText("x{0}", -5, 100);
        mix.SetProgressBar(0.5f, 2.25f);
        Assert.Equal(("x0", 0.5f), (mix.ltxt!.Text, mix.imPicOld!.Amount));
        mix.Play(1);
        // Half way the bar is at 0.5 + 1.75 / 2 = 1.375. It has crossed 1 once, which counts one
        // effect, empties the old picture and leaves 0.375 on the bar.
        Pass(0.5f);
        Assert.Equal(("x50", 0.375f, 0f), (mix.ltxt.Text, MathF.Round(mix.pb!.Value, 4), mix.imPicOld.Amount));
        Assert.Equal(1, mix.nEffCount);
        Pass(0.6f);
        Assert.Equal("x100", mix.ltxt.Text);
        Assert.Equal(0.25f, mix.pb.Value);
        Assert.Equal("Began, Began, Ended", Told());
        Assert.False(mix.Active);
    }

    [Fact]
    public void A_play_of_no_length_still_ends()
    {
        var mix = Mixture();
        mix.SetText("{0}", 1, 7);
        mix.SetProgressBar(0, 0.5f);
        // With no time to divide by, a single step has to bring the number and the bar to their
        // ends and report it.
        mix.Play(0);
        engine.Step(0.05f);
        Assert.Equal(("7", 0.5f, "Ended"), (mix.ltxt!.Text, mix.pb!.Value, Told()));
    }

    /// <summary>
    /// A float near 604800 has steps of 0.0625, so taking off 1/60 in each frame would change
    /// nothing. Near 345600 the steps are 0.03125 and time would run almost twice as fast; near
    /// 72000 ten seconds would come to about 9.4.
    /// </summary>
    [Theory]
    [InlineData(7 * 86400)]
    [InlineData(4 * 86400)]
    [InlineData(20 * 3600)]
    public void A_long_countdown_loses_a_second_each_second(int seconds)
    {
        var countdown = new Node("Time").Add<UICountDown>();
        countdown.SetCountDownSecond(seconds);
        for (int frame = 0; frame < 600; frame++)
            engine.Step(1 / 60f);
        Assert.Equal(seconds - 10, countdown.fSec, 0.1f);
    }

    [Fact]
    public void A_growing_number_follows_its_format()
    {
        var number = new Node("Number").Add<UIMixtureControl>();
        number.ltxt = number.Node.Add<UITextLocalize>();
        // The format D takes whole numbers only and throws for a float, so the number must reach
        // it as an integer.
        number.SetText("{0:D3}", 7, 9);
        Assert.Equal("007", number.ltxt.Text);
    }

    /// <summary>
    /// A wanted number of 0 must not be divided by: the share is then 0 or 1, depending on whether
    /// anything is held. Five of four is capped at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(3, 0, 1)]
    [InlineData(3, 4, 0.75f)]
    [InlineData(5, 4, 1)]
    public void A_bar_without_a_wanted_number_is_full_only_if_something_is_held(int held, int wanted, float share) =>
        Assert.Equal(share, TemplateParts.Share(held, wanted));
}
