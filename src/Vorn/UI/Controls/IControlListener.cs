namespace Vorn;

/// <summary>
/// Marks a component that listens to the toggle or slider on its own node from <see cref="Component.OnCreated"/> on. If
/// code changes that control while the node has never been live, the component is created first, so that it hears the
/// change.
/// </summary>
public interface IControlListener
{
    /// <summary>
    /// Returns whether a control whose value was set may notify its listeners. It must not while its data is set.
    /// </summary>
    internal static bool MayHear(Component control)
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
