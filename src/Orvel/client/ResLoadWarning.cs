/*
 * Shares a switch and a report text as static state.
 */
namespace Orvel;

public static partial class ResLoadWarning
{
    public static bool bOpen;
    public static string sReport = "";
}
