namespace Vorn;

/// <summary>
/// Marks a component that listens to the toggle or slider on its own node from <see cref="Component.OnCreated"/> on. If
/// the node has never been live when code changes the control, OnCreated runs first.
/// </summary>
public interface IControlListener
{
    /// <summary>
    /// Returns whether a control may notify its listeners of a new value: always, except while its data is being set. If
    /// the control has never been live, wakes the listeners beside it first.
    /// </summary>
    internal static bool MayNotify(Component control)
    {
        if (control.IsReady)
            return true;
        if (control.TakesData)
            return false;

        for (int i = 0; i < control.Node.ComponentCount; i++)
            if (control.Node.ComponentAt(i) is IControlListener and var beside)
                ((Component)beside).Wake();
        return true;
    }
}
