/*
 * Turns JSON texts into clips and state tables, all or nothing: the first faulty entry throws and
 * no asset is returned. ReadClip settles rate and length first, since AddTrack needs the clip's
 * rate to divide curves into finer keys. AddTrack picks the track kind from "set", collects the
 * keys and sends them through Smooth and Turns where needed before the clip gets them. ForEach
 * runs the reader of each list entry and puts the entry's position into the error message. Nothing
 * is kept between calls.
 */
namespace Vorn;

/// <summary>
/// Reads clips and state tables from JSON texts.
/// <code>
/// { "length": 0.5, "rate": 50, "end": "Loop",
///   "tracks": [ { "node": "Bar", "set": "scale", "ease": "smooth", "keys": [[0, 1, 1, 1], [0.5, 2, 2, 1]] } ],
///   "events": [ { "time": 0.5, "call": "OnAnmDone", "text": "" } ] }
/// </code>
/// A key is a time followed by the values. "set" is "pos", "euler", "scale", "active", a component's "Class.Field" or
/// "material._Property". "ease" is "even" (a straight line from key to key; the default), "smooth" or "step".
/// </summary>
internal static class ClipReader
{
    internal static Clip ReadClip(string text, string name, string place = "")
    {
        var from = JsonValue.Parse(text, place) ?? throw new FormatException("no clip");
        var tracks = from.List("tracks", []);
        float rate = from.Number("rate", 30);
        if (!(rate > 0))
            throw new FormatException($"rate must be above 0, not {rate}");

        // Without a "length", the clip ends with its latest last key: tracks ending at 0.5 and 0.8
        // give 0.8. The cast to a nullable float makes Max return null for an empty list instead
        // of throwing, so a clip without tracks gets 0.
        float length = from.Number("length", tracks.Max(t => (float?)LastTime(t)) ?? 0);
        var clip = new Clip(name, length, rate, Enum.Parse<ClipEnd>(from.Word("end", nameof(ClipEnd.Hold)), true));
        ForEach(tracks, "track", track => AddTrack(clip, track));
        ForEach(
            from.List("events", []),
            "event",
            e => clip.AddEvent(e.Number("time", 0), e.Word("call"), e.Word("text", ""))
        );
        return clip;
    }

    /// <summary>
    /// <code>{ "states": [ { "name": "Show", "clip": "#show", "speed": 1, "loop": false, "next": "Idle", "blend": 0.1 } ] }</code>
    /// </summary>
    internal static AnimatorStates ReadStates(string text, string name, Func<string, Clip?> clips, string place = "")
    {
        // The order of the file is kept, because an Animator starts with the first state.
        var states = new List<AnimatorState>();
        ForEach(
            (JsonValue.Parse(text, place) ?? throw new FormatException("no states")).List("states"),
            "state",
            from =>
            {
                string clip = from.Word("clip", "");
                states.Add(
                    new(from.Word("name"), clip == "" ? null : clips(clip))
                    {
                        Speed = from.Number("speed", 1),
                        Loop = from.Flag("loop", false),
                        Next = from.Word("next", ""),
                        Blend = from.Number("blend", 0),
                    }
                );
            }
        );
        return new(name, [.. states]);
    }

    /// <summary>
    /// Names the failing entry, counted from 1, and keeps the cause as inner exception, as in
    /// "track 2: key 3 has 4 values".
    /// </summary>
    static void ForEach(IReadOnlyList<JsonValue?> items, string what, Action<JsonValue> read)
    {
        for (int i = 0; i < items.Count; i++)
        {
            try
            {
                read(items[i] ?? throw new FormatException("is null"));
            }
            catch (Exception e)
            {
                throw new FormatException($"{what} {i + 1}: {e.Message}", e);
            }
        }
    }

    static void AddTrack(Clip clip, JsonValue from)
    {
        string set = from.Word("set");
        string ease = from.Word("ease", "even");
        // The order of the last cases matters: "material._Color" also contains a dot and would
        // otherwise become a Field track. Channels of 0 mean that the kind does not fix the number
        // of values.
        var (kind, member, channels) = set switch
        {
            "pos" => (TrackKind.Position, "", 3),
            "euler" => (TrackKind.Rotation, "", 3),
            "scale" => (TrackKind.Scale, "", 3),
            "active" => (TrackKind.Active, "", 1),
            _ when set.StartsWith("material.") => (TrackKind.Property, set["material.".Length..], 0),
            _ when set.Contains('.') => (TrackKind.Field, set, 0),
            _ => throw new FormatException($"nothing is set by \"{set}\""),
        };

        var keys = from.List("keys");
        float[] times = new float[keys.Count];
        var values = new Vector4[keys.Count];
        for (int i = 0; i < times.Length; i++)
        {
            var key = keys[i]?.Items ?? [];
            // A key is its time and one to four values, as many as a Vector4 holds. A "pos" key
            // therefore needs exactly 4 items.
            if (key.Count is < 2 or > 5 || (channels > 0 && key.Count != channels + 1))
                throw new FormatException($"key {i + 1} has {key.Count - 1} values");

            times[i] = Number(key[0]);
            for (int n = 1; n < key.Count; n++)
                values[i][n - 1] = Number(key[n]);
        }

        bool steps = ease == "step" || kind == TrackKind.Active;
        // Smoothing comes before the conversion to quaternions, so that the curve runs through the
        // angles as written.
        if (ease == "smooth")
            (times, values) = Smooth(times, values, clip.Rate);
        else if (ease is not ("even" or "step"))
            throw new FormatException($"no ease \"{ease}\"");
        // Stepped rotations pass rate 0 and keep just their own keys, since nothing is
        // interpolated between them.
        if (kind == TrackKind.Rotation)
            (times, values) = Turns(times, values, steps ? 0 : clip.Rate);
        clip.Add(from.Word("node", ""), kind, times, values, steps, member);
    }

    /// <summary>
    /// Samples one curve per channel at the divided times, so that straight lines between the new
    /// keys follow the curve closely.
    /// </summary>
    static (float[], Vector4[]) Smooth(float[] marks, Vector4[] values, float rate)
    {
        float[] times = ClipTracks.Divide(marks, rate);
        var smooth = new Vector4[times.Length];
        for (int channel = 0; channel < 4; channel++)
        {
            var curve = new Curve();
            for (int i = 0; i < marks.Length; i++)
                curve.Add(marks[i], values[i][channel]);
            for (int i = 0; i < times.Length; i++)
                smooth[i][channel] = curve.At(times[i]);
        }
        return (times, smooth);
    }

    // Between two keys the angles may go round several times, which two quaternions cannot express. So keys are added
    // in between.
    static (float[], Vector4[]) Turns(float[] marks, Vector4[] angles, float rate)
    {
        float[] times = rate > 0 ? ClipTracks.Divide(marks, rate) : marks;
        var turns = new Vector4[times.Length];
        for (int i = 0, mark = 0; i < times.Length; i++)
        {
            // Moves on to the last key at or before this time. Both lists must ascend, as mark
            // never goes back. Of keys with equal times the last one wins, which also keeps the
            // divisor below from being 0.
            while (mark + 1 < marks.Length && marks[mark + 1] <= times[i])
                mark++;
            int next = Math.Min(mark + 1, marks.Length - 1);
            // From the last key on, next equals mark and its angles are held. Otherwise angles 0
            // and 720 at times 0 and 1 give 180 at time 0.25.
            float part = next == mark ? 0 : (times[i] - marks[mark]) / (marks[next] - marks[mark]);
            turns[i] = Num.Euler((angles[mark] + (angles[next] - angles[mark]) * part).AsVector3()).AsVector4();
        }
        return (times, turns);
    }

    static float Number(JsonValue? part) =>
        JsonValue.TryNumber(part, out float number) ? number : throw new FormatException("a key holds no number");

    /// <summary>The time of a track's last key; 0 for a track that will be refused.</summary>
    static float LastTime(JsonValue? track)
    {
        // Must not throw on a malformed track: it runs before ForEach, which can say which track
        // is at fault.
        var keys = track?.Has("keys") == true ? track.Member("keys")?.Items : null;
        return keys is [.., { Items: [var time, ..] }] && JsonValue.TryNumber(time, out float last) ? last : 0;
    }
}
