using System.Collections.Concurrent;
using System.Diagnostics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Knows every <see cref="Leg"/>, and plays several side by side, each in a process of its own.</summary>
static class AllLegs
{
    public static readonly SortedDictionary<string, Leg> ByName = new(
        typeof(Leg)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Leg)) && !type.IsAbstract)
            .Select(type => (Leg)Activator.CreateInstance(type)!)
            .ToDictionary(leg => leg.Name),
        StringComparer.Ordinal
    );

    /// <summary>Returns the program's exit code.</summary>
    /// <param name="names">The legs to play.</param>
    /// <param name="arguments">The command line without the names of legs.</param>
    public static int Play(IReadOnlyCollection<string> names, string[] arguments)
    {
        var failed = new List<string>();
        var together = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) };
        var oneByOne = Partitioner.Create(names, EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(
            oneByOne,
            together,
            name =>
            {
                if (Play(name, arguments))
                    return;

                lock (failed)
                    failed.Add(name);
            }
        );

        Terminal.Write(failed.Count == 0 ? "The tour is done." : $"The tour fails in: {string.Join(", ", failed)}");
        return failed.Count == 0 ? 0 : 1;
    }

    static bool Play(string name, string[] arguments)
    {
        using var game = Process.Start(
            "dotnet",
            [typeof(Leg).Assembly.Location, .. arguments, "--window", "hidden", name]
        );
        game.WaitForExit();
        return game.ExitCode == 0;
    }
}
