namespace Orvel;

/// <summary>For developers: a report of slow loads, collected while it is open.</summary>
public static class ResLoadWarning
{
    public static bool bOpen;
    public static string sReport = "";

    static ResLoadWarning() => StaticState.Register(() => (bOpen, sReport) = (false, ""));

    public static void WarnResLoad(string sRes, float fTime, string sWarning)
    {
        if (!bOpen)
            return;

        sReport += sRes.StartsWith("Prefab/Effect", StringComparison.Ordinal)
            ? $"eff={sRes}{sWarning}\n"
            : $"{sRes},\tin {fTime:F4}s,{sWarning}\n";
    }
}
