namespace Orvel;

/// <summary>How the last update went.</summary>
public sealed class ResUpdateResult
{
    /// <summary>None when the patch list was there.</summary>
    public string? sError;
    public int nNewFileCount;
    public int nDownloadCount;
}
