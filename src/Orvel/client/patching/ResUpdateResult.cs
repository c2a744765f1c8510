namespace Orvel;

/// <summary>How the last update went.</summary>
public sealed class ResUpdateResult
{
    /// <summary>Null, unless the patch list could not be fetched.</summary>
    public string? sError;
    public int nNewFileCount;
    public int nDownloadCount;
}
