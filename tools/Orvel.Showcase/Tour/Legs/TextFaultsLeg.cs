using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Tries <see cref="LabelWatch"/>, which watches the texts of all legs: it does find the faults that it looks for.
/// </summary>
sealed class TextFaultsLeg : Leg
{
    public override void Prepare(ShowOptions options) => options.Language = Language;

    public override IEnumerable<object> Play()
    {
        yield return Shown("UILogin/Start");
        Label caption = TourHand.Labels(Find("UILogin/Start")).First();
        Check(FaultWith(caption, caption.Text) == "", "the login screen has no fault");
        Check(FaultWith(caption, "魑魅").StartsWith("not translated"), "Chinese is found");
        Check(FaultWith(caption, new string('W', 200)).StartsWith("too large"), "a cut text is found");

        string own = caption.Text;
        string row = "";
        caption.Wrap = false;
        while (FaultWith(caption, row) == "")
            row += "i";
        caption.Text = row;
        Check(
            caption.Overflows == (LabelWatch.Room == 1),
            "a text that hardly fits is found only if a reserve is kept"
        );
        caption.Text = own;
    }

    /// <summary>
    /// The fault that a watch finds while the label shows this text. The label has its own text back before the tour's
    /// watch looks at it.
    /// </summary>
    static string FaultWith(Label label, string text)
    {
        string own = label.Text;
        label.Text = text;
        var watch = new LabelWatch();
        watch.Look();
        label.Text = own;
        return watch.Faults.SingleOrDefault("");
    }
}
