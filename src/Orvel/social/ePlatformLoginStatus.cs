/*
 * Numbers the states of a login, from none to Succ.
 */
namespace Orvel;

public enum ePlatformLoginStatus
{
    none = 0,
    idle = 1,
    loginSDK = 2,
    loginAuth = 3,
    Succ = 4,
}
