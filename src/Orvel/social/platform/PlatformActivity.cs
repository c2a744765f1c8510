using Vorn.Lua;

namespace Orvel;

/// <summary>
/// Does what the platform component needs from the machine. A call names the wanted method; answers come as messages to
/// the component's node.
/// </summary>
[NotForScripts]
public interface PlatformActivity
{
    void Call(string methodName, object[] args);
}
