using System.Security.Cryptography;
using System.Text;

namespace Orvel.Packing;

/// <summary>Makes the content folder of the game from the sources and the generators.</summary>
sealed class Packer(string source, string target, Problems problems)
{
    /// <summary>
    /// Lists the files that were made, in the target folder. Each has a key: a hash of all that it was made from.
    /// </summary>
    const string StateFile = "packed.txt";

    /// <summary>
    /// A copy of <see cref="StateFile"/> from the last check that found no fault. As long as the two are equal, no run
    /// checks the sources again.
    /// </summary>
    const string SoundFile = "sound.txt";

    /// <summary>Stands for the key of a file that lacks something, so that the next run makes it again.</summary>
    const string Unfinished = "";
    const int KeyLength = 32;

    /// <summary>How often a file is made at most if its sources are saved again each time.</summary>
    const int MostTries = 3;

    /// <summary>
    /// For checks: most pictures and sounds that code makes are left blank, since nobody will see or hear them.
    /// </summary>
    public bool IsDraft { get; init; }

    /// <summary>
    /// Whether to pack files that have no source, such as the art that code makes. Small games for tests do without.
    /// </summary>
    public bool HasMadeArt { get; init; } = true;

    /// <summary>
    /// Changes with the code of the packer, of its modelling or of the engine; then all files are made again.
    /// </summary>
    readonly string version = string.Concat(
        typeof(Packer).Module.ModuleVersionId,
        typeof(ShapeBuilder).Module.ModuleVersionId,
        typeof(Node).Module.ModuleVersionId
    );

    /// <summary>
    /// Packs what has changed, and checks the sources unless they are known to be sound. Returns how many files had to
    /// be made.
    /// </summary>
    public int Run()
    {
        Directory.CreateDirectory(target);
        using FileStream? held = TargetLock.Take(target);
        return Pack();
    }

    int Pack()
    {
        InstallFile.Ensure(target);
        // Models and meshes are made of the engine's own objects, and the ciphers read the settings of this content.
        using var engine = new Engine(
            new EngineOptions
            {
                AppName = "Orvel",
                Content = target,
                Components = [typeof(Client).Assembly],
                Layers = GameEngine.LayerNames,
            }
        );
        var log = Report.Sink;
        Report.Sink = problems;
        try
        {
            List<PackJob> jobs = new Plan(source, problems, IsDraft).Jobs();
            if (!HasMadeArt)
                jobs.RemoveAll(job => job.Sources.Length == 0);
            int made = Make(jobs);
            byte[] state = File.ReadAllBytes(Path.Combine(target, StateFile));
            string sound = Path.Combine(target, SoundFile);
            if (File.Exists(sound) && File.ReadAllBytes(sound).AsSpan().SequenceEqual(state))
                return made;

            Check();
            if (problems.Count == 0)
                Files.Write(sound, state);
            return made;
        }
        finally
        {
            Report.Sink = log;
        }
    }

    void Check()
    {
        var sources = new Sources(source);
        Packed packed = LoadCheck.Run(target);
        Run(() => new Encodings(sources, problems).Run());
        Run(() => new Quotes(sources, problems).Run());
        Run(() => new Parts(sources, problems).Run());
        Run(() => new Names(sources, problems, packed).Run());
        Run(() => new ClipFiles(sources, problems).Run());
        Run(() => new PlayedClips(sources, problems, packed).Run());
        Run(() => new Ids(sources, problems).Run());
        Run(() => new Rules(sources, problems, packed).Run());
        Run(() => new Heroes(sources, problems, packed).Run());
        Run(() => new Amounts(sources, problems).Run());
        Run(() => new Links(sources, problems).Run());
        Run(() => new StageLogic(sources, problems, packed).Run());
        Run(() => new Unread(sources, problems).Run());
        Run(() => new Tables(sources, problems).Run());
        Run(() => new Acts(sources, problems).Run());
        Run(() => new Projectiles(sources, problems).Run());
        Run(() => new Words(sources, problems).Run());
        Run(() => new Stories(sources, problems, packed).Run());
        Run(() => new Trees(sources, problems).Run());
        Run(() => new Strides(sources, problems).Run());
        Run(() => new Translations(sources, problems).Run());
        Run(() =>
        {
            using var scripts = new ScriptNames(sources, problems);
            scripts.Run();
        });
    }

    /// <summary>Runs a check. If a broken file stops it, the others still run.</summary>
    void Run(Action check)
    {
        try
        {
            check();
        }
        catch (BrokenSource broken)
        {
            problems.Add(broken, source);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            // Whatever is wrong here must not hide what the other checks find.
            problems.Add("content", $"a check could not go on: {e.Message}");
        }
    }

    /// <summary>
    /// Makes the files that are missing, unfinished or out of date, and deletes earlier ones that are no longer made.
    /// </summary>
    internal int Make(List<PackJob> jobs)
    {
        var before = ReadState();
        var now = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var due = new List<PackJob>();
        foreach (var job in jobs)
        {
            string key = KeyOf(job);
            now[job.Target] = key;
            if (key == Unfinished || before.GetValueOrDefault(job.Target) != key || !IsPacked(job))
                due.Add(job);
        }

        // If this packing is cut off, the next one makes these files again, even when an edit has been undone by then.
        foreach (var job in due)
            before[job.Target] = Unfinished;
        if (due.Count > 0)
            WriteState(before);

        var beside = Task.Run(() => Parallel.ForEach(due.Where(job => job.AnyThread), job => Make(job, now)));
        foreach (var job in due)
            if (!job.AnyThread)
                Make(job, now);
        beside.Wait();

        foreach (var rivals in jobs.GroupBy(job => job.Target).Where(makers => makers.Count() > 1))
        {
            var files = rivals.SelectMany(job => job.Sources.Take(1)).Select(file => Places.Of(file, source));
            problems.Add(string.Join(", ", files), "only one of them can be packed");
            now[rivals.Key] = Unfinished;
        }
        foreach (string old in before.Keys.Except(now.Keys).Select(file => Path.Combine(target, file)))
            if (File.Exists(old))
                File.Delete(old);
        WriteState(now);
        return due.Count;
    }

    bool IsPacked(PackJob job) => File.Exists(Path.Combine(target, job.Target));

    /// <summary>
    /// Makes a file. If its sources were saved meanwhile, it is made again: nobody knows which version was read.
    /// </summary>
    void Make(PackJob job, IDictionary<string, string> made)
    {
        string key = KeyOf(job);
        string? result = Unfinished;
        for (int tries = 0; tries < MostTries; tries++)
        {
            result = TryMake(job, key);
            string after = KeyOf(job);
            if (after == key)
                break;

            key = after;
            if (result != null)
                result = Unfinished;
        }
        lock (made)
            if (result == null)
                made.Remove(job.Target);
            else
                made[job.Target] = result;
    }

    /// <summary>
    /// Returns the key for the state file; null if the file could not be made and no earlier one is kept.
    /// </summary>
    string? TryMake(PackJob job, string key)
    {
        int told = problems.Told;
        try
        {
            Files.Write(Path.Combine(target, job.Target), job.Make());
            return problems.Told == told ? key : Unfinished;
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            if (e is BrokenSource broken)
                problems.Add(broken, source);
            else
                problems.Add(
                    job.Sources.Length == 1 ? Places.Of(job.Sources[0], source) : job.Target,
                    e is FormatException or IOException or InvalidDataException ? e.Message : e.ToString()
                );
            bool mayPass = e is BrokenSource { IsOutOfReach: true } or IOException or UnauthorizedAccessException;
            return mayPass && IsPacked(job) ? Unfinished : null;
        }
    }

    /// <summary>
    /// A hash of all that the job's file depends on; <see cref="Unfinished"/> if a source is out of reach.
    /// </summary>
    string KeyOf(PackJob job)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(version + job.Salt));
        try
        {
            foreach (string file in job.Sources)
            {
                hash.AppendData(Encoding.UTF8.GetBytes(Places.Of(file, source)));
                hash.AppendData(SourceFile.Bytes(file));
            }
        }
        catch (BrokenSource)
        {
            return Unfinished; // making the file reports the fault
        }
        return Convert.ToHexString(hash.GetHashAndReset())[..KeyLength];
    }

    void WriteState(IDictionary<string, string> keys)
    {
        string text = string.Concat(keys.Select(entry => $"{entry.Value}\t{entry.Key}\n"));
        Files.Write(Path.Combine(target, StateFile), Encoding.UTF8.GetBytes(text));
    }

    /// <summary>The keys of the last run, by file.</summary>
    Dictionary<string, string> ReadState()
    {
        string file = Path.Combine(target, StateFile);
        if (!File.Exists(file))
            return [];

        return File.ReadAllLines(file)
            .Select(line => line.Split('\t'))
            .Where(cells => cells.Length == 2)
            .ToDictionary(cells => cells[1], cells => cells[0]);
    }
}
