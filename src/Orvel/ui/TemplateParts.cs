namespace Orvel;

/// <summary>Methods that fill the parts of a template. For a part that is missing, they do nothing.</summary>
static class TemplateParts
{
    internal static void Write(this Label? label, string? text)
    {
        if (label.IsAlive())
            label.Text = text ?? "";
    }

    /// <summary>
    /// Writes a text that must not be translated, such as a player's name. From then on, the label translates nothing.
    /// </summary>
    internal static void WriteVerbatim(this Label? label, string? text)
    {
        if (label.IsAlive())
            label.Verbatim = true;
        label.Write(text);
    }

    internal static void Show(this Node? node, bool on)
    {
        if (node.IsAlive())
            node.Active = on;
    }

    internal static void Show(this Component? part, bool on)
    {
        if (part.IsAlive())
            part.Node.Show(on);
    }

    internal static void Switch(this UIChildrenSwitcher? switcher, int state)
    {
        if (switcher.IsAlive())
            switcher.SetState(state);
    }

    internal static void Rows(this UIList? list, int count)
    {
        if (list.IsAlive())
            list.Duplicate(count);
    }

    /// <summary>Sets the bar to the held fraction of the wanted amount, as <see cref="Share"/> gives it.</summary>
    internal static void ShowShare(this Slider? bar, double held, double wanted)
    {
        if (bar.IsAlive())
            bar.Value = Share(held, wanted);
    }

    /// <summary>
    /// The held fraction of the wanted amount, from 0 to 1. If nothing is wanted, holding anything counts as 1.
    /// </summary>
    internal static float Share(double held, double wanted)
    {
        if (wanted > 0)
            return (float)Math.Clamp(held / wanted, 0, 1);

        return held > 0 ? 1 : 0;
    }

    internal static void PlayState(this Animator? animator, string state) => UIUtils.PlayAnimator(animator, state, 0);

    /// <summary>
    /// Calls what sEvent names: a method of the components of goEvent, and a member of the script. Both get the widget.
    /// </summary>
    internal static void Tell(this Component widget, string sEvent, Node? goEvent, LuaNode? nodeEvent)
    {
        if (string.IsNullOrEmpty(sEvent))
            return;

        goEvent?.Send(sEvent, widget);
        nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams1(widget));
    }

    /// <summary>
    /// Puts values into an authored format. A faulty format, such as one with stray braces, is logged. Only its {0} and
    /// {1} are then replaced.
    /// </summary>
    internal static string With(this string format, object? first, object? second = null)
    {
        try
        {
            return string.Format(format, first, second);
        }
        catch (FormatException)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, "Not a format: " + format);
            return format.Replace("{0}", first?.ToString()).Replace("{1}", second?.ToString());
        }
    }
}
