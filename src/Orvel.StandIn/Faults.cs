namespace Orvel.StandIn;

/// <summary>
/// The faults that the server is to produce, so that clients can be tested with them. As a text they are joined by ";":
/// slow=800, drop=2100101, cut=3, garbage=1, refuse=2100001:10801011, http=500:/v1/mail, hash=1501, ban, mute.
/// </summary>
public sealed class Faults
{
    readonly HashSet<int> drop = [];
    readonly Dictionary<int, int> refuse = [];
    readonly List<(int Status, string Path)> http = [];
    int cut;
    bool garbage;

    /// <summary>The delay of each answer in milliseconds.</summary>
    public int Slow { get; private set; }

    /// <summary>The type of the table that is listed with a wrong hash; 0 for none.</summary>
    public int Hash { get; private set; }

    /// <summary>Every login on a game link is refused, as for a banned user.</summary>
    public bool Ban { get; private set; }

    /// <summary>Game links are accepted, but their frames are ignored.</summary>
    public bool Mute { get; private set; }

    /// <summary>Replaces all faults that were set before; an empty text only clears them.</summary>
    public void Set(string text)
    {
        Slow = 0;
        Hash = 0;
        Ban = false;
        Mute = false;
        cut = 0;
        garbage = false;
        drop.Clear();
        refuse.Clear();
        http.Clear();
        foreach (
            string fault in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        )
        {
            var (name, value) = Cut(fault, '=');
            var (number, rest) = Cut(value, ':');
            if (!int.TryParse(number, out int n) && name is not ("ban" or "mute"))
                throw new FormatException($"not a fault: {fault}");

            switch (name)
            {
                case "slow":
                    Slow = n;
                    break;
                case "drop":
                    drop.Add(n);
                    break;
                case "cut":
                    cut = n;
                    break;
                case "garbage":
                    garbage = n != 0;
                    break;
                case "refuse" when int.TryParse(rest, out int code):
                    refuse[n] = code;
                    break;
                case "http":
                    http.Add((n, rest));
                    break;
                case "hash":
                    Hash = n;
                    break;
                case "mute":
                    Mute = true;
                    break;
                case "ban":
                    Ban = true;
                    break;
                default:
                    throw new FormatException($"not a fault: {fault}");
            }
        }
    }

    static (string, string) Cut(string text, char at)
    {
        int i = text.IndexOf(at);
        return i < 0 ? (text, "") : (text[..i], text[(i + 1)..]);
    }

    /// <summary>Whether to ignore a request with this event. Each "drop" applies to one request only.</summary>
    internal bool TakeDrop(int evt) => drop.Remove(evt);

    /// <summary>Counts a received frame; true when its link is to be closed after it.</summary>
    internal bool TakeCut()
    {
        if (cut <= 0)
            return false;

        cut--;
        return cut == 0;
    }

    /// <summary>Whether to send garbage before the next answer; true only once.</summary>
    internal bool TakeGarbage()
    {
        bool isDue = garbage;
        garbage = false;
        return isDue;
    }

    /// <summary>The result code with which this event is to be refused; 0 when it is not.</summary>
    internal int Refusal(int evt) => refuse.GetValueOrDefault(evt);

    /// <summary>The status with which this path is to fail; 0 when it is not.</summary>
    internal int HttpStatus(string path) => http.Find(fault => path.StartsWith(fault.Path)).Status;
}
