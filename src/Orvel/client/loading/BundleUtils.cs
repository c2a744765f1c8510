using System.Globalization;
using System.Security.Cryptography;
using Vorn.Lua;

namespace Orvel;

/// <summary>Opens bundles: the downloaded copy when there is one, else the one that came with the program.</summary>
public static class BundleUtils
{
    /// <summary>
    /// The folder of the bundles that come with the program. They are loaded by names without an ending.
    /// </summary>
    public const string sBundleDirInResources = "Bundles/android/";
    const string Ending = ".bytes";

    public static byte[]? LoadFileContent(string sFile)
    {
        if (LocalFileUtils.LoadFileLocal(sFile.StartsWith('/') ? sFile : "/" + sFile) is { } downloaded)
            return downloaded;

        string name = sFile.TrimStart('/');
        if (name.EndsWith(Ending, StringComparison.Ordinal))
            name = name[..^Ending.Length];
        return ContentFiles.Read(sBundleDirInResources + name);
    }

    /// <summary>
    /// Null when there is no such bundle or it cannot be read; the log says why. Names are lower-case on the disk.
    /// </summary>
    public static Bundle? BundleFromFile(string sFile, bool bDecrypt)
    {
        sFile = sFile.ToLowerInvariant();
        try
        {
            byte[]? bytes = LoadFileContent(sFile);
            if (bytes != null && bDecrypt)
                bytes = EncryptUtil.Instance.DecryptStringFromBytes_Aes(bytes);
            if (bytes != null)
                return Bundle.Open(bytes, sFile);

            LogMgr.LogOnce(LogMgr.LOG_DEBUG, $"Reading:{sFile} from persist file failed");
        }
        catch (Exception e) when (bDecrypt)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"The bundle {sFile} cannot be deciphered: {e.Message}");
        }
        catch (Exception e)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEBUG, $"The bundle {sFile} cannot be read: {e.Message}");
        }
        return null;
    }

    /// <summary>In lower case; empty when the file cannot be read.</summary>
    [NotForScripts]
    public static string GetMD5HashOfFile(string fileName)
    {
        try
        {
            using var file = new FileStream(fileName, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            return Convert.ToHexStringLower(MD5.HashData(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            LogMgr.LogError(LogMgr.LOG_DEBUG, $"get md5 from persist:{fileName} failed");
            return "";
        }
    }

    [NotForScripts]
    public static string GetFileTime(string filename) =>
        File.GetLastWriteTime(filename).ToString(CultureInfo.InvariantCulture);
}
