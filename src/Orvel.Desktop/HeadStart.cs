using System.Runtime.CompilerServices;
using Google.Protobuf;
using Vorn;

namespace Orvel.Desktop;

/// <summary>Prepares on other threads what the first frames need, while the system opens the window.</summary>
static class HeadStart
{
    /// <summary>
    /// The engine must not start before the task has ended: the classes that it prepares are not thread-safe.
    /// </summary>
    public static Task Begin() => Task.WhenAll(Task.Run(ListClassesForScripts), Task.Run(Font.FindSystemFonts));

    static void ListClassesForScripts()
    {
        RuntimeHelpers.RunClassConstructor(typeof(ScriptMgr).TypeHandle);
        RuntimeHelpers.RunClassConstructor(typeof(JsonParser).TypeHandle);
    }
}
