using System.Collections.Concurrent;

namespace Vorn;

/// <summary>
/// Outwaits other programs that hold a file. On Windows virus scanners do that with each new one, for a moment.
/// </summary>
static class HeldFiles
{
    const int LongestWait = 500; // milliseconds
    const int BetweenTries = 20;

    /// <summary>The accesses that failed the last time. One that keeps failing must not hold up every frame.</summary>
    static readonly ConcurrentDictionary<string, bool> givenUp = new();

    /// <param name="name">Says what is done with which file. Of several failures in a row only the first waits.</param>
    public static void Outwait(string name, Action access)
    {
        if (OperatingSystem.IsWindows())
            TryForAWhile(name, access);
        else
            access();
    }

    /// <summary>The last accesses of a program wait again, whatever has failed before.</summary>
    public static void ForgetFailures() => givenUp.Clear();

    internal static void TryForAWhile(string name, Action access)
    {
        long end = Environment.TickCount64 + (givenUp.ContainsKey(name) ? 0 : LongestWait);
        while (true)
        {
            try
            {
                access();
                givenUp.TryRemove(name, out _);
                return;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException && Environment.TickCount64 < end)
            {
                Thread.Sleep(BetweenTries);
            }
            catch
            {
                givenUp[name] = true;
                throw;
            }
        }
    }
}
