using System.Diagnostics;

namespace Vorn.Desktop;

/// <summary>Shows a web page in the user's browser.</summary>
static class Browser
{
    /// <summary>Only web addresses, as one argument and without a shell: the text may come from a server.</summary>
    public static void Open(string url)
    {
        if (
            !Uri.TryCreate(url, UriKind.Absolute, out Uri? address)
            || (address.Scheme != Uri.UriSchemeHttp && address.Scheme != Uri.UriSchemeHttps)
        )
        {
            Report.Warning($"not a web address: {url}");
            return;
        }
        (string program, string[] before) = OperatingSystem.IsWindows()
            ? ("rundll32", ["url.dll,FileProtocolHandler"])
            : (OperatingSystem.IsMacOS() ? "open" : "xdg-open", Array.Empty<string>());
        try
        {
            using Process? started = Process.Start(
                new ProcessStartInfo(program, [.. before, address.AbsoluteUri]) { UseShellExecute = false }
            );
        }
        catch (Exception e) when (e is System.ComponentModel.Win32Exception or InvalidOperationException)
        {
            Report.Warning($"no browser could be opened for {address.Host}: {e.Message}");
        }
    }
}
