namespace Orvel;

/// <summary>For developers: collects warnings of slow loads while it is open. The client itself gives none.</summary>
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
