/*
 * Keeps one static list of listeners for the whole program; FormChangeLuaListener passes its two
 * arguments on to LuaListener_Base.
 */
namespace Orvel;

public static partial class UIFormEventNotifier
{
    public static List<UIFormEventNotifier.FormChangeListener> lstListener = [];

    public partial class FormChangeListener
    {
    }

    public partial class FormChangeLuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2)
    {
    }
}
