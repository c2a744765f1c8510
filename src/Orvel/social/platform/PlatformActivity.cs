using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Carries out what the platform component asks of the machine, by the method's name. Answers come as messages to the
/// component's node.
/// </summary>
[NotForScripts]
public interface PlatformActivity
{
    void Call(string methodName, object[] args);
}
