using System.Collections.Concurrent;

namespace Vorn;

/// <summary>
/// On Windows, repeats a failed access to a file for a moment: virus scanners may hold a new file that long.
/// </summary>
static class HeldFiles
{
    /// <summary>With <see cref="BetweenTries"/>, these take about half a second.</summary>
    const int MostTries = 16;
    const int BetweenTries = 30; // milliseconds

    /// <summary>
    /// The names of accesses that still failed after all tries. Until they succeed, they get only one try each time, so
    /// that they do not hold up every frame.
    /// </summary>
    static readonly ConcurrentDictionary<string, bool> givenUp = new();

    /// <param name="name">
    /// What is done with which file. After a failure, an access of the same name gets only one try, until one succeeds.
    /// </param>
    public static void Outwait(string name, Action access)
    {
        if (OperatingSystem.IsWindows())
            TryForAWhile(name, access);
        else
            access();
    }

    /// <summary>
    /// Called when the program quits. Its last accesses get all their tries again, even if they have failed before.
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
