namespace Vorn;

/// <summary>
/// The keys of a clip in flat arrays. Tracks with the same key times share one timeline, so a pose looks up its time
/// once for all of them.
/// </summary>
internal sealed class ClipTracks
{
    internal struct Track
    {
        public string Path;
        public string Member;
        public TrackKind Kind;
        public bool Steps;
        public int Timeline;
        public int First; // the index of the track's first key in Values
    }

    /// <summary>A time on a timeline: the key before it, and the fraction of the way to the next.</summary>
    internal struct Cursor
    {
        public int Key;
        public float Part;
    }

    /// <summary>The fraction of a frame that rounding may have added to the time between two keys.</summary>
    const float FrameTolerance = 0.01f;
    const int MostParts = 10000;

    internal Track[] All = [];
    internal Vector4[] Values = [];
    int used;
    float[][] timelines = [];
    float[] perSecond = []; // keys a second where they are evenly spaced, else 0

    internal int TimelineCount => timelines.Length;

    internal void Add(string path, TrackKind kind, string member, float[] times, Vector4[] values, bool steps)
    {
        if (times.Length == 0 || times.Length != values.Length)
            throw new ArgumentException($"{times.Length} times for {values.Length} values");

        for (int i = 1; i < times.Length; i++)
            if (!(times[i] > times[i - 1]))
                throw new ArgumentException($"key {i + 1} is not later than the one before");

        values = [.. values];
        if (kind == TrackKind.Rotation)
            TakeShortWays(values);
        if (Array.TrueForAll(values, v => v == values[0]))
        {
            times = [0f];
            values = [values[0]];
        }

        int first = used;
        used += values.Length;
        if (used > Values.Length)
            Array.Resize(ref Values, Math.Max(used, Values.Length * 2));
        values.CopyTo(Values, first);
        All =
        [
            .. All,
            new()
            {
                Path = path,
                Member = member,
                Kind = kind,
                Steps = steps,
                Timeline = TimelineOf(times),
                First = first,
            },
        ];
    }

    int TimelineOf(float[] times)
    {
        for (int i = 0; i < timelines.Length; i++)
            if (timelines[i].AsSpan().SequenceEqual(times))
                return i;
        timelines = [.. timelines, [.. times]];
        perSecond = [.. perSecond, Spacing(times)];
        return timelines.Length - 1;
    }

    internal ReadOnlySpan<float> TimesOf(in Track track) => timelines[track.Timeline];

    /// <summary>Returns these times with more in between, about one for each frame.</summary>
    internal static float[] Divide(float[] marks, float rate)
    {
        var times = new List<float>();
        for (int i = 0; i + 1 < marks.Length; i++)
        {
            float frames = (marks[i + 1] - marks[i]) * rate;
            int parts = Math.Clamp((int)MathF.Ceiling(frames - FrameTolerance), 1, MostParts);
            for (int n = 0; n < parts; n++)
                times.Add(marks[i] + (marks[i + 1] - marks[i]) * n / parts);
        }
        times.Add(marks[^1]);
        return [.. times];
    }

    /// <summary>
    /// Keys a second if they are so evenly spaced that an index calculated from a time is off by one at most. Otherwise
    /// 0, also for fewer than three keys.
    /// </summary>
    static float Spacing(float[] times)
    {
        if (times.Length < 3)
            return 0;

        float step = (times[^1] - times[0]) / (times.Length - 1);
        for (int i = 0; i < times.Length; i++)
            if (MathF.Abs(times[i] - times[0] - i * step) > step * 0.4f)
                return 0;
        return 1f / step;
    }

    // A quaternion and its negative are the same rotation; the one nearer to the key before gives the short way.
    static void TakeShortWays(Vector4[] turns)
    {
        for (int i = 0; i < turns.Length; i++)
        {
            turns[i] = Vector4.Normalize(turns[i]);
            if (i > 0 && Vector4.Dot(turns[i - 1], turns[i]) < 0)
                turns[i] = -turns[i];
        }
    }

    /// <summary>Sets the cursor of each timeline to this time.</summary>
    internal void Seek(float time, Cursor[] cursors)
    {
        for (int i = 0; i < timelines.Length; i++)
            cursors[i] = Seek(timelines[i], perSecond[i], time);
    }

    static Cursor Seek(float[] times, float perSecond, float time)
    {
        int last = times.Length - 1;
        if (last == 0 || !(time > times[0]))
            return default;
        if (time >= times[last])
            return new() { Key = last };

        int key;
        if (perSecond > 0)
        {
            key = Math.Clamp((int)((time - times[0]) * perSecond), 0, last - 1);
            if (times[key] > time)
                key--;
            else if (times[key + 1] <= time)
                key++;
        }
        else
        {
            key = Array.BinarySearch(times, time);
            if (key < 0)
                key = ~key - 1;
        }
        return new() { Key = key, Part = (time - times[key]) / (times[key + 1] - times[key]) };
    }

    internal Vector4 Read(in Track track, Cursor at)
    {
        var from = Values[track.First + at.Key];
        if (at.Part <= 0 || track.Steps)
            return from;

        var to = Values[track.First + at.Key + 1];
        return track.Kind == TrackKind.Rotation ? Turn(from, to, at.Part) : from + (to - from) * at.Part;
    }

    static Vector4 Turn(Vector4 from, Vector4 to, float part)
    {
        // For small angles a straight line is as good as the arc, and far cheaper: the pose normalises the result.
        float cos = Vector4.Dot(from, to);
        const float smallAngle = 0.98f;
        if (cos > smallAngle)
            return from + (to - from) * part;

        float angle = MathF.Acos(Math.Min(cos, 1f));
        float sin = MathF.Sin(angle);
        return from * (MathF.Sin((1 - part) * angle) / sin) + to * (MathF.Sin(part * angle) / sin);
    }
}
