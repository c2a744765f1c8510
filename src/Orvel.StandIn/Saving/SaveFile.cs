namespace Orvel.StandIn;

/// <summary>
/// The <see cref="Save"/> on the disk. A locked file beside it, with ".lock" after its name, keeps a second server from
/// overwriting it.
/// </summary>
sealed class SaveFile(string path) : IDisposable
{
    // The HResult of the exception when a disk is read-only: on Linux and macOS, and on Windows.
    const int ReadOnlyDisk = 30;
    const int ReadOnlyDiskOfWindows = unchecked((int)0x80070013);

    readonly KeptFile file = new(path);
    readonly string lockPath = path + ".lock";
    FileStream? held;

    /// <summary>The last write has failed.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>
    /// Reads the save, or begins a new one if there is none or only a damaged one. Null if it is in use or cannot be
    /// opened. The notice says why, or what was wrong with the old save.
    /// </summary>
    public Save? Open(out SaveNotice notice)
    {
        // If the lock file cannot even be created, no other server holds it, so the save is read all the same.
        if (!TakeLock() && File.Exists(lockPath))
        {
            notice = SaveNotice.InUse;
            return null;
        }

        try
        {
            Save save = file.Read(Save.Parse) ?? new Save();
            notice = file.State switch
            {
                KeptState.Restored => SaveNotice.Restored,
                KeptState.Lost => SaveNotice.Lost,
                _ => SaveNotice.None,
            };
            return save;
        }
        catch (IOException e)
        {
            Report.Error($"stand-in: {path} cannot be read: {e.Message}");
            notice = SaveNotice.Unreadable;
            return null;
        }
    }

    /// <summary>
    /// Returns false if the save cannot be written. Of several failures in a row, only the first is logged.
    /// </summary>
    public bool Write(Save save)
    {
        try
        {
            if (!TakeLock())
                throw new IOException($"{lockPath} cannot be taken");

            file.SetStrangerAside();
            file.Write(save.Format());
            IsFailing = false;
        }
        catch (IOException e)
        {
            if (!IsFailing)
                Report.Error($"stand-in: {path} cannot be written: {e.Message}");
            IsFailing = true;
        }

        return !IsFailing;
    }

    public void Dispose() => held?.Dispose();

    bool TakeLock()
    {
        if (held != null)
            return true;

        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            held = OpenLock();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>
    /// Opens the lock file for writing, since on network disks a file that is opened for reading is not locked. If it
    /// cannot be written, opens it for reading after all.
    /// </summary>
    FileStream OpenLock()
    {
        try
        {
            return new FileStream(lockPath, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }
        catch (Exception e)
            when (e is UnauthorizedAccessException || e.HResult is ReadOnlyDisk or ReadOnlyDiskOfWindows)
        {
            return new FileStream(lockPath, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
    }
}
