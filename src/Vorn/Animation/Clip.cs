namespace Vorn;

/// <summary>An animation: values of nodes, components and materials over time, and events that call methods.</summary>
public sealed class Clip : Asset
{
    public Clip(string name, float length, float rate = 30f, ClipEnd end = ClipEnd.Hold)
    {
        Name = name;
        Length = length;
        Rate = rate;
        End = end;
    }

    public float Length { get; }

    /// <summary>Frames a second: a frame's number divided by this gives its time in seconds.</summary>
    public float Rate { get; }
    public ClipEnd End { get; set; }

    /// <summary>
    /// Whether bones without a track are at rest in this clip, as in those of glTF files. Otherwise they stay as the
    /// clip before has left them.
    /// </summary>
    internal bool IsWholePose { get; init; }

    /// <summary>For each track, the path of the node that it sets, below the node that plays the clip.</summary>
    public IEnumerable<string> Paths => Tracks.All.Select(track => track.Path);

    internal ClipTracks Tracks { get; } = new();
    internal ClipEvent[] Events { get; private set; } = [];

    /// <summary>
    /// Adds a track for the node at this path below the node that plays the clip ("" is that node itself). Each value
    /// holds the channels of its kind in order, such as x, y and z; a rotation is a quaternion. Between two keys values
    /// are interpolated; with <paramref name="steps"/>, each is held until the next key.
    /// </summary>
    public void Add(
        string path,
        TrackKind kind,
        float[] times,
        Vector4[] values,
        bool steps = false,
        string member = ""
    ) => Tracks.Add(path, kind, member, times, values, steps);

    public void AddEvent(float time, string method, string text = "")
    {
        var events = new List<ClipEvent>(Events) { new(time, method, text) };
        events.Sort((a, b) => a.Time.CompareTo(b.Time));
        Events = [.. events];
    }

    /// <summary>
    /// Converts any time to one within the clip. If <paramref name="loop"/>, it wraps around; otherwise it is clamped.
    /// </summary>
    internal float Place(double time, bool loop)
    {
        if (!(Length > 0))
            return 0;

        if (loop)
            time -= Math.Floor(time / Length) * Length;
        return (float)Math.Clamp(time, 0, Length);
    }

    /// <summary>
    /// Sends the events later than <paramref name="after"/>, up to and including <paramref name="upTo"/>.
    /// </summary>
    internal void SendEvents(double after, double upTo, bool loop, Node to)
    {
        if (Events.Length == 0 || upTo <= after)
            return;

        if (!loop || !(Length > 0))
        {
            SendRound(after, upTo, to);
            return;
        }

        // If the time has jumped over many loops, only the last two send events: a hang must not cause a hundred calls.
        double last = Math.Floor(upTo / Length);
        double first = Math.Max(Math.Floor(Math.Max(after, 0) / Length), last - 1);
        for (double round = first; round <= last; round++)
            SendRound(after - round * Length, upTo - round * Length, to);
    }

    void SendRound(double after, double upTo, Node to)
    {
        foreach (var e in Events)
            if (e.Time > after && e.Time <= upTo)
                to.Send(e.Method, e.Text);
    }
}
