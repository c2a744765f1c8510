/*
 * Tests how UIView shows, covers and hides forms in its three stacks, and how the status of a form
 * changes with that. Screen writes its callbacks into the list told, and the test class,
 * registered as a listener, adds each change of the active form to the same list as old>new. Take
 * joins and empties the list, so one expected string fixes both the number and the order of
 * callbacks and events.
 */
namespace Orvel.Tests;

/// <summary>Root views, their three stacks, and the life of a form.</summary>
public class ViewTests : UiStage, UIFormEventNotifier.FormChangeListener
{
    readonly List<string> told = [];

    sealed class Screen : UIForm
    {
        /// <summary>
        /// Form replaces this list by that of the test, so that forms and listener write into one
        /// sequence.
        /// </summary>
        public List<string> Told = [];
        public float Delay;
        /// <summary>
        /// Runs inside the hide callback, so a test can call the view again while it is still
        /// hiding this form.
        /// </summary>
        public Action? WhenHidden;

        void Tell(string what) => Told.Add(what + Node.Name);

        public override void _OnShow(FunctionParamSet? fps)
        {
            // The view sets ReShow when a covered form gets its place back. A test passes Fail to
            // make showing break off with an exception, after the call has been written down.
            Tell(fps!.Get("ReShow") is true ? "reshow " : "show ");
            if (fps.Get("Fail") != null)
                throw new InvalidOperationException("no data");
        }

        public override void _OnHide()
        {
            Tell("hide ");
            WhenHidden?.Invoke();
        }

        public override void _OnRegainFocus() => Tell("focus ");

        /// <summary>
        /// While this waits the form is Hiding, and EndHide completes the hide. With a Delay of 0
        /// it gets there without a yield, and the tests expect such a form to be Hidden when the
        /// call returns.
        /// </summary>
        public override IEnumerator<Wait> crHide()
        {
            if (Delay > 0)
                yield return Wait.Seconds(Delay);
            EndHide();
        }
    }

    public ViewTests() => UIFormEventNotifier.AddListener(this);

    public bool OnActiveFormChanged(UIFormEventNotifier.ActiveFormChangedEvent ev)
    {
        // A side without a form stays empty: >A has no old form and A> no new one.
        told.Add($"{ev.old?.Node.Name}>{ev.active?.Node.Name}");
        return true;
    }

    Screen Form(string name)
    {
        var form = new Node(name, view.trAnchorForm) { Active = false }.Add<Screen>();
        form.Told = told;
        return form;
    }

    string Take()
    {
        string all = string.Join(", ", told);
        told.Clear();
        return all;
    }

    /// <summary>
    /// A row gives the status to start from, then status and callbacks after a show, a hide and a
    /// hide at once. From 2, Shown, a show only brings focus, a hide leads to 3, Hiding, because of
    /// the Delay, and a hide at once to 4, Hidden. From 0, 3 and 4 a show runs _OnShow, while a
    /// hide calls nothing and ends in 4.
    /// </summary>
    [Theory]
    [InlineData(0, "2 show A", "4", "4")]
    [InlineData(1, "1", "3 hide A", "4")]
    [InlineData(2, "2 focus A", "3 hide A", "4 hide A")]
    [InlineData(3, "2 show A", "4", "4")]
    [InlineData(4, "2 show A", "4", "4")]
    public void What_showing_and_hiding_a_form_does_depends_on_its_status(
        int status,
        string shown,
        string hidden,
        string hiddenAtOnce
    )
    {
        string After(Action<Screen> act)
        {
            var form = Form("A");
            form.Delay = 1;
            form.eStatus = status;
            form.Node.Active = true;
            act(form);
            return $"{form.eStatus} {Take()}".Trim();
        }
        Assert.Equal(
            [shown, hidden, hiddenAtOnce],
            [After(f => f.DoShowUI(null)), After(f => f.DoHideUI(false)), After(f => f.DoHideUI(true))]
        );
    }

    [Fact]
    public void The_newest_form_covers_its_stack_and_gives_way_again()
    {
        Screen a = Form("A"),
            b = Form("B"),
            m = Form("M");
        Assert.True(view.ShowForm(a, 0, null));
        view.ShowForm(m, 7, null);
        view.ShowForm(b, -1, null);
        // The layers 7 and -1 are accepted: M stays in front as a modal form, and B joins the
        // stack of A. Changes are reported per stack, so M opens with >M although A was active. A
        // is hidden and B shown before A>B is sent.
        Assert.Equal("show A, >A, show M, >M, hide A, show B, A>B", Take());
        Assert.Equal((m, b, UIForm.Hidden), (view.GetActiveForm(), view.FindFormByName("B"), a.eStatus));

        view.HideForm(b);
        Assert.Equal("hide B, reshow A, B>A", Take());
        view.ShowForm(a, 0, null); // already on top
        Assert.Equal("focus A, >A", Take());

        view.ShowForm(m, 0, null); // it moves to another layer
        // M is already open, so the move brings it focus and not a second show, while A is covered
        // as by a new form.
        Assert.Equal("hide A, focus M, A>M", Take());
        view.HideForm(m);
        Assert.Equal((a, 0), (view.GetActiveForm(), view.stkModal2.Count));
        Take();

        view.HideAllForms();
        // The second call finds nothing open and must add nothing to the list.
        view.HideAllForms();
        Assert.Equal("hide A, A>", Take());
        Assert.False(view.ShowForm(null, 0, null));
    }

    [Fact]
    public void A_moved_form_uncovers_what_lay_below_it()
    {
        Screen a = Form("A"),
            b = Form("B");
        view.ShowForm(a, 1, null);
        view.ShowForm(b, 1, null);
        view.ShowForm(b, 2, null);
        Assert.Equal((UIForm.Shown, UIForm.Shown), (a.eStatus, b.eStatus));
        view.HideForm(b);
        Assert.Equal(a, view.GetActiveForm());
    }

    [Theory]
    [InlineData(true, "hide B, B>A, show C, B>C")]
    [InlineData(false, "hide B, B>A, B>")]
    public void A_form_that_closes_itself_as_it_is_hidden_uncovers_no_other(bool byNewest, string expected)
    {
        Screen a = Form("A"),
            b = Form("B"),
            c = Form("C");
        // B asks to be hidden from within its own hide. That takes it off the stack, hence B>A,
        // but A must not be shown again, as C is about to open or everything is closing.
        b.WhenHidden = () => view.HideForm(b);
        // The second round shows that the nested call left nothing behind that changes the next
        // one.
        for (int time = 0; time < 2; time++)
        {
            view.ShowForm(a, 0, null);
            view.ShowForm(b, 0, null);
            Take();
            if (byNewest)
                view.ShowForm(c, 0, null);
            else
                view.HideAllForms();
            Assert.Equal(expected, Take());
            Assert.Equal((false, false, byNewest), (a.Node.Active, b.Node.Active, c.Node.Active));
            view.HideAllForms();
        }
    }

    [Fact]
    public void A_full_stack_lets_its_lowest_go_and_dead_forms_take_no_room()
    {
        // The stack has room for three. Once B is destroyed D fits in beside A and C, and then E
        // pushes out A, the lowest.
        var forms = "ABCD".Select(c => Form(c.ToString())).ToArray();
        foreach (var form in forms[..3])
            view.ShowForm(form, 0, null);
        Engine.Destroy(forms[1].Node);
        Pass(0.05f);
        view.ShowForm(forms[3], 0, null);
        Assert.Equal("ACD", string.Concat(view.stkForms.lstForm.Select(f => f.Node.Name)));
        view.ShowForm(Form("E"), 0, null);
        Assert.Equal("CDE", string.Concat(view.stkForms.lstForm.Select(f => f.Node.Name)));

        Engine.Destroy(view.stkForms.GetTopForm()!.Node);
        Pass(0.05f);
        Take();
        // Hiding a form that is in no stack still brings up the one that should be open. E was on
        // top and is destroyed, so D is shown again, and the event names the unlisted form as the
        // old one.
        view.HideForm(Form("unlisted"));
        Assert.Equal("reshow D, unlisted>D", Take());
    }

    [Fact]
    public void Canvases_are_sorted_into_the_band_of_their_form()
    {
        Canvas Layer(Screen form, int order, bool own = true)
        {
            var canvas = new Node("layer", form.Node).Add<Canvas>();
            canvas.OwnOrder = own;
            canvas.Order = order;
            return canvas;
        }
        Screen a = Form("A"),
            b = Form("B"),
            m = Form("M");
        Canvas low = Layer(a, -30),
            high = Layer(b, 250),
            plain = Layer(b, 7, false),
            modal = Layer(m, 99);
        view.ShowForm(a, 0, null);
        view.ShowForm(b, 0, null);
        view.ShowForm(m, 2, null);
        view.stkForms.TotalRefreshPanelDepth();
        // An order keeps its last two digits within the band of its form: 200 + 50 for B, 1300 +
        // 99 for M, and 200 + 3 for the canvas added later. -30 becomes 100 - 30 = 70. The canvas
        // without an order of its own keeps its 7.
        Assert.Equal([70, 250, 7, 1399], [low.Order, high.Order, plain.Order, modal.Order]);

        var late = new Node("late").Add<Canvas>();
        late.OwnOrder = true;
        late.Order = 3;
        view.stkForms.AddToUIForm(late.Node, b.Node); // the form itself is not searched
        Assert.Null(late.Node.Parent);
        view.stkForms.AddToUIForm(late.Node, high.Node);
        Assert.Equal((high.Node, 203), (late.Node.Parent, late.Order));
    }

    [Fact]
    public void Showing_a_form_cancels_its_pending_hide_and_a_failure_leaves_it_open()
    {
        var a = Form("A");
        a.Delay = 1;
        view.ShowForm(a, 0, null);
        view.HideForm(a);
        Pass(0.5f);
        Assert.Equal((UIForm.Hiding, true), (a.eStatus, a.Node.Active));
        // The hide is half done and would end within the next 2 s if it were not cancelled. The
        // exception from _OnShow ends up in the log instead of reaching the caller, and the form
        // stays Shown.
        view.ShowForm(a, 0, new("Fail=1"));
        Pass(2);
        Assert.Equal((UIForm.Shown, true), (a.eStatus, a.Node.Active));
        Assert.Contains("no data", Assert.Single(log.Errors));

        view.HideForm(a);
        Pass(1.1f);
        Assert.Equal((UIForm.Hidden, false), (a.eStatus, a.Node.Active));
    }

    [Fact]
    public void A_form_has_its_parameters_as_tags_until_they_are_removed()
    {
        var a = Form("A");
        view.ShowForm(a, 0, new("Mark=1"));
        Assert.True(a.CheckTag("Mark"));
        a.RemoveTag("Mark");
        Assert.False(a.CheckTag("Mark"));
    }

    [Fact]
    public void An_open_form_is_hidden_when_it_is_destroyed()
    {
        var a = Form("A");
        a.DoShowUI(null);
        Take();
        // The form was shown without the view and is in no stack, so the hide must come from its
        // own destruction.
        Engine.DestroyNow(a.Node);
        Assert.Equal("hide A", Take());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_a_hasty_player_does_only_the_newest_form_of_a_stack_is_open(int seed)
    {
        // The seed fixes the sequence of moves, so a failing case can be run again.
        var dice = new Random(seed);
        var forms = new List<Screen>();
        for (int i = 0; i < 2000; i++)
        {
            while (forms.Count < 8)
            {
                var made = Form($"F{i}{forms.Count}");
                // Delays of 0, 0.1 and 0.2 s mix forms that hide at once with others that take
                // several frames.
                made.Delay = dice.Next(3) * 0.1f;
                forms.Add(made);
            }
            var form = forms[dice.Next(forms.Count)];
            switch (dice.Next(10))
            {
                case < 5:
                    view.ShowForm(form, dice.Next(3), null);
                    break;
                case < 8:
                    view.HideForm(form);
                    break;
                case 8:
                    Engine.DestroyNow(form.Node);
                    forms.Remove(form);
                    break;
                // Hiding everything is kept rare, one move in fifty, so that the stacks have time
                // to fill. Otherwise a 9 does nothing.
                case 9 when dice.Next(5) == 0:
                    view.HideAllForms();
                    break;
            }
            // Only about one move in three is followed by a frame, so calls pile up on forms that
            // are still hiding.
            if (dice.Next(3) == 0)
                Pass(0.05f);

            UIFormStack[] stacks = [view.stkForms, view.stkModal1, view.stkModal2];
            var listed = stacks
                .SelectMany(stack =>
                {
                    // Count is read for its effect: it drops destroyed forms from lstForm, which
                    // is read next.
                    _ = stack.Count;
                    return stack.lstForm;
                })
                .ToList();
            // A form may be listed once only, across the three stacks as well as within one.
            Assert.Equal(listed.Distinct(), listed);
            foreach (var stack in stacks)
                Assert.True(stack.Count <= stack.nMaxFormCount);
            var open = forms.Where(f => f.eStatus == UIForm.Shown).ToHashSet<UIForm>();
            // A form that is Shown must be the top of its stack, but a top need not be Shown.
            // OfType drops the null of an empty stack.
            Assert.Subset(stacks.Select(stack => stack.GetTopForm()).OfType<UIForm>().ToHashSet(), open);
            Assert.All(open, f => Assert.True(f.Node.Active));
        }
        // The scene changes while forms are still fading.
        foreach (var form in forms)
            view.HideForm(form);
        Engine.DestroyNow(view.Node);
        Pass(1);
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void The_last_view_made_is_the_current_one()
    {
        var second = new Node("Second").Add<UIView>();
        // The view from the constructor is the older one, so destroying it must leave Cur alone.
        // Only the end of the current view clears it.
        Engine.DestroyNow(view);
        Assert.Equal(second, UIView.Cur);
        Engine.DestroyNow(second);
        Assert.Null(UIView.Cur);
    }
}
