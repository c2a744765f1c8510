using System.Collections.Concurrent;

namespace Vorn;

/// <summary>
/// Waits a moment for other programs to release a file. On Windows virus scanners hold each new one that long.
/// </summary>
static class HeldFiles
{
    /// <summary>About half a second.</summary>
    const int MostTries = 16;
    const int BetweenTries = 30; // milliseconds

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

    /// <summary>
    /// Called when the program quits, so that its last accesses wait again, whatever has failed before.
    /// </summary>
    public static void ForgetFailures() => givenUp.Clear();

    internal static void TryForAWhile(string name, Action access)
    {
        int tries = givenUp.ContainsKey(name) ? 1 : MostTries;
        while (true)
        {
            try
            {
                access();
                givenUp.TryRemove(name, out _);
                return;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException && tries > 1)
            {
                tries--;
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
