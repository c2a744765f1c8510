using Vorn.Lua;

namespace Orvel;

/// <summary>
/// What the platform component asks of the machine below it, by name; answers come as messages to its node.
/// </summary>
[NotForScripts]
public interface PlatformActivity
{
    void Call(string methodName, object[] args);
}
