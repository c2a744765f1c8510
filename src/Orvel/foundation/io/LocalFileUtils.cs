using Vorn.Lua;

namespace Orvel;

/// <summary>Whole files below the persistent root, named "/folder/name". Failures are logged, not thrown.</summary>
[NotForScripts]
public static class LocalFileUtils
{
    public static void CacheFileLocal(string local_path_in_persist_path, byte[] bufContent)
    {
        try
        {
            string path = FullPath(local_path_in_persist_path);
            Files.Write(path, bufContent);
            LogMgr.Log(LogMgr.LOG_FUNCTION, $"Download and write file ok: {path}");
        }
        catch (Exception e)
        {
            Complain("Error write ", local_path_in_persist_path, e);
        }
    }

    /// <summary>The file's bytes; null when there is no such file.</summary>
    public static byte[]? LoadFileLocal(string local_path_in_persist_path)
    {
        try
        {
            string path = FullPath(local_path_in_persist_path);
            return File.Exists(path) ? File.ReadAllBytes(path) : null;
        }
        catch (Exception e)
        {
            Complain("filelocal error ", local_path_in_persist_path, e);
            return null;
        }
    }

    /// <summary>
    /// The files of a folder, by the names that the other operations take. Null if the folder cannot be read.
    /// </summary>
    public static string[]? ListFilesInDir(string local_path_in_persist_path)
    {
        try
        {
            string root = Path.GetFullPath(VornPlatformUtils.GetPersistPath());
            return Array.ConvertAll(
                Directory.GetFiles(FullPath(local_path_in_persist_path)),
                name => name.StartsWith(root, StringComparison.Ordinal) ? name[root.Length..].Replace('\\', '/') : name
            );
        }
        catch (Exception e)
        {
            Complain("ListFilesInDir error ", local_path_in_persist_path, e);
            return null;
        }
    }

    public static void DeleteFileLocal(string local_path_in_persist_path)
    {
        try
        {
            File.Delete(FullPath(local_path_in_persist_path));
        }
        catch (Exception e)
        {
            Complain("Error delete ", local_path_in_persist_path, e);
        }
    }

    // The name is appended to the path of the version folder. A name without a leading "/" therefore leads to a file
    // beside that folder, which is allowed. All other paths, such as those of saves and settings, are refused.
    static string FullPath(string name)
    {
        string versionFolder = Path.GetFullPath(VornPlatformUtils.GetPersistPath());
        string? path = Files.Inside(Files.Data, AppConfig.sVerForLocalDir + name);
        return path?.StartsWith(versionFolder, StringComparison.Ordinal) == true
            ? path
            : throw new IOException($"{name} leaves the folder of this version");
    }

    static void Complain(string what, string path, Exception e)
    {
        LogMgr.LogError(LogMgr.LOG_FUNCTION, what + path, true);
        LogMgr.LogException(e);
    }
}
