/*
 * Keeps one shared list of listeners and hands each of them the old and the new form when a change
 * is announced. Lua handlers join the same list through an adapter that forwards the event to
 * their script, and are removed by the same two objects they were added with.
 */
namespace Orvel;

/// <summary>Notifies listeners when the forms on screen may have changed.</summary>
public static class UIFormEventNotifier
{
    public static readonly ListenerList<FormChangeListener> lstListener = new();

    /// <summary>
    /// Whenever StaticState runs this reset, the list is emptied, so listeners needed afterwards
    /// must be added again.
    /// </summary>
    static UIFormEventNotifier() => StaticState.Register(lstListener.Clear);

    public interface FormChangeListener
    {
        /// <summary>The return value is ignored.</summary>
        bool OnActiveFormChanged(ActiveFormChangedEvent ev);
    }

    public sealed class ActiveFormChangedEvent
    {
        public UIForm? old;
        public UIForm? active;
    }

    public sealed class FormChangeLuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), FormChangeListener
    {
        public bool OnActiveFormChanged(ActiveFormChangedEvent ev)
        {
            NotifyLua("OnActiveFormChanged", ScriptUtils.GetParams1(ev));
            return true;
        }
    }

    public static void AddListener(FormChangeListener lsn) => lstListener.Add(lsn);

    public static void RemoveListener(FormChangeListener lsn) => lstListener.Remove(lsn);

    public static void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new FormChangeLuaListener(o1, o2));

    public static void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    /// <summary>
    /// The forms travel as a tuple because the static lambda cannot capture them. Each call builds
    /// its own event, so a listener that alters it does not affect the next.
    /// </summary>
    public static void NotifyFormChange(UIForm? frOld, UIForm? frNew) =>
        lstListener.Tell(
            (frOld, frNew),
            static (listener, forms) => listener.OnActiveFormChanged(new() { old = forms.frOld, active = forms.frNew })
        );
}
