/*
 * Holds one table row as plain text, filled by PlatformConf; unset fields stay null.
 */
namespace Orvel;

/// <summary>The addresses of one platform.</summary>
public sealed class PlatformBaseConf
{
    public string? m_PlatformName;
    public string? m_IsReviewState;
    public string? m_BroadCastURL;
    public string? m_UpdateURL;
    public string? m_RankBaseURL;
    public string? m_LoginAuthURL;
}
