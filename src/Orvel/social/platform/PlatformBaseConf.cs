namespace Orvel;

/// <summary>The addresses of one platform.</summary>
public sealed class PlatformBaseConf
{
    public string? m_PlatformName, m_IsReviewState, m_BroadCastURL, m_UpdateURL, m_RankBaseURL, m_LoginAuthURL;
}
