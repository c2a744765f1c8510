using System.Security.Cryptography;

namespace Orvel;

/// <summary>Stores downloaded files whose contents match the hash in the patch list.</summary>
public static class ResUpdateProc
{
    /// <summary>Stores the file, and disposes of the request. False if the file could not be stored.</summary>
    public static bool ProcResUpdate(HttpCall file, UpdateResNode node)
    {
        using (file)
            return CacheFileAsLocal(file.Bytes, node);
    }

    public static bool CacheFileAsLocal(byte[] bytes, UpdateResNode node)
    {
        try
        {
            string md5 = Convert.ToHexStringLower(MD5.HashData(bytes));
            if (!md5.Equals(node.md5, StringComparison.OrdinalIgnoreCase))
                throw new InvalidDataException($"{node.resName} is damaged: {md5} came, {node.md5} is listed");
            if (ResUpdateRecord.PathOf(node.resName) is not { } path)
                return false;

            Files.Write(path, bytes);
            LogMgr.Log(LogMgr.LOG_FUNCTION, $"Download and write file ok: {path}");
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            LogMgr.LogException(e);
            HUDInfo.ShowErrorMsg("无法处理" + node.resName);
            return false;
        }
    }
}
