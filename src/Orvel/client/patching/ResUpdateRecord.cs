namespace Orvel;

/// <summary>The downloaded files of this version. Names in a patch list cannot lead out of their folder.</summary>
public sealed class ResUpdateRecord : Singleton<ResUpdateRecord>
{
    /// <summary>Null, and a line in the log, for a name that leaves the folder.</summary>
    public static string? PathOf(string sName)
    {
        string? path = Files.Inside(VornPlatformUtils.GetPersistPath(), sName.Replace('\\', '/').TrimStart('/'));
        if (path == null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"patch: \"{sName}\" is no file of this version");
        return path;
    }

    public bool HasDownloadedBundle(string sFielName, string sMD5) =>
        PathOf(sFielName) is { } path
        && File.Exists(path)
        && BundleUtils.GetMD5HashOfFile(path) is { Length: > 0 } md5
        && md5 == sMD5;

    public void DeleteLocalFiles(List<string> lstDelete)
    {
        foreach (string name in lstDelete)
        {
            if (PathOf(name) is not { } path)
                continue;

            try
            {
                if (File.Exists(path))
                    File.Delete(path);
                else
                    LogMgr.Log(LogMgr.LOG_FUNCTION, $"nothing to delete:{name}");
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                LogMgr.LogError(LogMgr.LOG_FUNCTION, $"cannot delete {name}: {e.Message}");
            }
        }
    }
}
