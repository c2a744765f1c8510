using System.Runtime.CompilerServices;
using Google.Protobuf;
using Vorn;

namespace Orvel.Desktop;

/// <summary>What the first frames need and any thread can do is done while the system opens the window.</summary>
static class HeadStart
{
    /// <summary>The engine must not start before this has ended: none of it is made for two threads.</summary>
    public static Task Begin() => Task.WhenAll(Task.Run(ListClassesForScripts), Task.Run(Font.FindSystemFonts));

    static void ListClassesForScripts()
    {
        RuntimeHelpers.RunClassConstructor(typeof(ScriptMgr).TypeHandle);
        RuntimeHelpers.RunClassConstructor(typeof(JsonParser).TypeHandle);
    }
}
