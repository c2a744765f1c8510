namespace Orvel;

/// <summary>How far the login has come: the service is ready, asked, its answer is being checked, all is well.</summary>
public enum ePlatformLoginStatus
{
    none,
    idle,
    loginSDK,
    loginAuth,
    Succ,
}
