/*
 * Checks how a message finds a method by name, fits its argument and deals with missing or failing
 * receivers. Send goes straight to the components of a node, while Calls keeps a list of authored
 * calls, which send such messages, and of listeners added in code. The methods of Ear write what
 * they received into Trace, which shows the overload chosen and the converted value.
 */
namespace Vorn.Tests;

public class MessageTests : World
{
    public enum Mood
    {
        Calm,
        Wild,
    }

    public class Base : Component
    {
        public virtual void Both() => Trace.Add("base");

        public void Inherited() => Trace.Add("inherited");
    }

    /// <summary>
    /// The two forms of Both show the choice of overload: null goes to the one without a parameter,
    /// a string to the other. Both() also overrides the base method, so "base" must not appear.
    /// </summary>
    sealed class Ear : Base
    {
        public override void Both() => Trace.Add("none");

        public void Both(string s) => Trace.Add("text:" + s);

        public void Number(int n) => Trace.Add("number:" + n);

        public void Real(float f) => Trace.Add("real:" + f);

        public void Flag(bool b) => Trace.Add("flag:" + b);

        public void Feel(Mood m) => Trace.Add("mood:" + m);

        public int Answers(int n)
        {
            Trace.Add("answers:" + n);
            return n;
        }

        public void Fails() => throw new InvalidOperationException("broken");

        void Hidden() => Trace.Add("hidden");
    }

    readonly Ear ear;

    public MessageTests() => ear = new Node("ear").Add<Ear>();

    /// <summary>
    /// Text is parsed into the parameter's type, and an enum is matched by name or by number, so 1
    /// gives Wild. Null becomes the default of a value type, here 0. An argument is dropped if the
    /// method takes none, and a returned value is ignored.
    /// </summary>
    [Theory]
    [InlineData("Both", null, "none")]
    [InlineData("Both", "a", "text:a")]
    [InlineData("Inherited", "unused", "inherited")]
    [InlineData("Number", "12", "number:12")]
    [InlineData("Number", 3L, "number:3")]
    [InlineData("Real", "1.5", "real:1.5")]
    [InlineData("Flag", "1", "flag:True")]
    [InlineData("Feel", "Wild", "mood:Wild")]
    [InlineData("Feel", 1, "mood:Wild")]
    [InlineData("Number", null, "number:0")]
    [InlineData("Answers", "4", "answers:4")]
    public void An_argument_is_fitted_to_the_method(string method, object? arg, string heard)
    {
        Assert.True(ear.Node.Send(method, arg));
        Assert.Equal(heard, TakeTrace());
    }

    [Fact]
    public void Inactive_components_receive_messages_and_inactive_nodes_do_not()
    {
        ear.Active = false;
        Assert.True(ear.Node.Send("Inherited"));
        ear.Node.Active = false;
        // The last argument demands a receiver, yet an inactive node refuses the message without a
        // log entry.
        Assert.False(ear.Node.Send("Inherited", null, true));
        Assert.Equal("inherited", TakeTrace());
        Assert.Empty(Log);
    }

    [Fact]
    public void A_message_without_a_receiver_is_logged_only_if_one_is_required()
    {
        // A private method does not count as a receiver.
        Assert.False(ear.Node.Send("Hidden"));
        Assert.Empty(Log);
        Assert.False(ear.Node.Send("Missing", null, true));
        Assert.Contains("Missing", Assert.Single(Log));
    }

    [Fact]
    public void A_receiver_that_throws_is_logged_with_its_node()
    {
        // The result tells that a receiver was found, not that it succeeded.
        Assert.True(ear.Node.Send("Fails"));
        Assert.Contains("Ear at ear: System.InvalidOperationException: broken", Assert.Single(Log));
    }

    [Fact]
    public void Listeners_may_be_added_and_removed_during_a_call()
    {
        var calls = new Calls();
        calls.Authored.Add(
            new AuthoredCall
            {
                to = ear.Node,
                call = "Both",
                arg = "own",
            }
        );
        calls.Authored.Add(
            new AuthoredCall
            {
                to = ear.Node,
                call = "Both",
                arg = "",
            }
        );
        // Declared before it is assigned because the lambda needs its own reference to remove
        // itself.
        Action<object?> once = null!;
        once = _ =>
        {
            Trace.Add("once");
            calls.Remove(once);
            calls.Add(_ => Trace.Add("late"));
        };
        calls.Add(once);
        calls.Add(arg => Trace.Add("second:" + arg));
        // Authored calls come first. The one with its own text keeps it, and the one with the
        // empty text passes on "x". Although "once" removes itself, "second" is not skipped, and
        // "late" has to wait for the next call.
        calls.Invoke("x");
        Assert.Equal("text:own text:x once second:x", TakeTrace());
        calls.Invoke();
        Assert.Equal("text:own none second: late", TakeTrace());
    }

    [Fact]
    public void Sending_allocates_nothing()
    {
        ear.Node.Add<Silent>();
        Assert.Equal(
            0,
            Steady.Bytes(() =>
            {
                for (int i = 0; i < 50; i++)
                {
                    ear.Node.Send("Nothing");
                    ear.Node.Send("Text", "text");
                }
            })
        );
    }

    /// <summary>
    /// Does not trace, because joining the text for a trace entry would allocate and spoil the
    /// count.
    /// </summary>
    sealed class Silent : Component
    {
        public void Nothing() { }

        public void Text(string s) { }
    }
}
