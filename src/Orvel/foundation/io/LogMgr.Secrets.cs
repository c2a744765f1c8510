using System.Text.RegularExpressions;

namespace Orvel;

public static partial class LogMgr
{
    [GeneratedRegex(
        """([?&](?:token|user_id|device_id|cdkey)=)[^&\s]+|("(?:token|user_id|device_id|cdkey)"\s*:\s*)(?:"[^"]*"|[\w.-]+)"""
    )]
    private static partial Regex Secret();

    /// <summary>
    /// Masks the values of token, user_id, device_id and cdkey in an address or a JSON text: others could act as the
    /// player with them, and log lines may be sent away.
    /// </summary>
    public static string HideSecrets(string text) => Secret().Replace(text, "$1$2***");
}
