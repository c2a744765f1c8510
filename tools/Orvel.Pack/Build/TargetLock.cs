namespace Orvel.Packing;

/// <summary>
/// Keeps other packers out of a folder while one fills it. The system frees the lock even if that one crashes, so the
/// file itself may stay.
/// </summary>
static class TargetLock
{
    const string FileName = "packing.lock";

    /// <summary>The errors for a file that another process has locked, on Windows, Linux and macOS.</summary>
    static readonly int[] taken = [unchecked((int)0x80070020), 11, 35];

    static readonly TimeSpan pause = TimeSpan.FromSeconds(0.1);

    /// <summary>
    /// Takes the lock, as soon as no other packer has it. Null if the folder cannot have one: then it is better to pack
    /// without.
    /// </summary>
    public static FileStream? Take(string folder)
    {
        string file = Path.Combine(folder, FileName);
        bool hasTold = false;
        while (true)
            try
            {
                return Open(file);
            }
            catch (IOException e) when (taken.Contains(e.HResult))
            {
                if (!hasTold)
                    Report.Info($"Another packer fills {folder}. Waiting for it...");
                hasTold = true;
                Thread.Sleep(pause);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return null;
            }
    }

    /// <summary>
    /// Opens the file, which locks it. If another user has left it there, it can only be opened for reading; that locks
    /// it as well, except on network disks.
    /// </summary>
    static FileStream Open(string file)
    {
        try
        {
            var held = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            held.Write("Keeps a second packer out of this folder.\n"u8); // an empty file would look like a damaged one
            held.Flush();
            return held;
        }
        catch (UnauthorizedAccessException)
        {
            return new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None);
        }
    }
}
