namespace Orvel.StandIn;

/// <summary>
/// The <see cref="Save"/> on the disk. A lock on "file.lock" keeps a second server from writing over it.
/// </summary>
sealed class SaveFile(string path) : IDisposable
{
    // The results of exceptions; the first is that of Linux and macOS.
    const int ReadOnlyDisk = 30;
    const int ReadOnlyDiskOfWindows = unchecked((int)0x80070013);

    readonly KeptFile file = new(path);
    readonly string lockPath = path + ".lock";
    FileStream? held;

    /// <summary>The last write has failed.</summary>
    public bool IsFailing { get; private set; }

    /// <summary>
    /// Null when the save is out of reach; the notice says why, or what was wrong with the one that is given.
    /// </summary>
    public Save? Open(out SaveNotice notice)
    {
        // A folder in which the lock cannot even be made can still be played from.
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

    /// <summary>False when the disk does not take it. Only the first failure in a row is logged.</summary>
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
    /// Network disks lock only what is opened for writing, and let everybody in who opens it for reading. So that is
    /// left for disks and locks that cannot be written.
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
