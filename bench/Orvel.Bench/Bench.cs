using System.Diagnostics;

namespace Orvel.Bench;

/// <summary>Cases of one area. The program finds all classes that implement this.</summary>
public interface IBenchCases
{
    void Run(Bench bench);
}

/// <summary>
/// Compares the time of a piece of work with that of a yardstick in the same run: the ratio depends less on the machine
/// than the time does. Also counts the bytes that the work allocates.
/// </summary>
public sealed class Bench(string[] wanted)
{
    const int Rounds = 15;
    const double RoundSeconds = 0.01;

    readonly record struct Row(string Name, double Micros, double Bytes, double Ratio, string Against);

    readonly List<Row> rows = [];

    public bool Wants(string name) =>
        wanted.Length == 0 || Array.Exists(wanted, w => name.Contains(w, StringComparison.OrdinalIgnoreCase));

    /// <param name="per">How many equal pieces of work one call does; time and bytes are shown for one piece.</param>
    public void Measure(string name, Action work, string against, Action yardstick, double per = 1)
    {
        if (!Wants(name))
            return;

        int times = Calibrate(work),
            yardTimes = Calibrate(yardstick);
        double[] ratios = new double[Rounds];
        double[] micros = new double[Rounds];
        for (int i = 0; i < Rounds; i++)
        {
            micros[i] = Time(work, times);
            ratios[i] = micros[i] / Time(yardstick, yardTimes);
        }
        Array.Sort(ratios);
        Array.Sort(micros);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++)
            work();
        double bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / (double)times;
        rows.Add(new(name, micros[Rounds / 2] / per, bytes / per, ratios[Rounds / 2], against));
    }

    /// <summary>Adds a result that the caller has measured, for work that cannot simply be repeated.</summary>
    public void Add(string name, double micros, double ratio, string against) =>
        rows.Add(new(name, micros, double.NaN, ratio, against));

    public void Print()
    {
        Console.WriteLine($"{"case", -52} {"µs", 10} {"bytes", 10} {"ratio", 9}  against");
        foreach (var r in rows)
            Console.WriteLine($"{r.Name, -52} {r.Micros, 10:0.000} {r.Bytes, 10:0.#} {r.Ratio, 9:0.00}  {r.Against}");
    }

    /// <summary>Warms the work up and finds how many calls fill a round.</summary>
    static int Calibrate(Action work)
    {
        for (int i = 0; i < 40; i++)
            work();
        int times = 1;
        while (times < 1 << 24 && Time(work, times) * times < RoundSeconds * 1e6)
            times *= 2;
        return times;
    }

    /// <summary>Microseconds for one call.</summary>
    static double Time(Action work, int times)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < times; i++)
            work();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / times;
    }
}
