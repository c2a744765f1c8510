namespace Vorn;

/// <summary>
/// Reads clips and state tables from JSON texts.
/// <code>
/// { "length": 0.5, "rate": 50, "end": "Loop",
///   "tracks": [ { "node": "Bar", "set": "scale", "ease": "smooth", "keys": [[0, 1, 1, 1], [0.5, 2, 2, 1]] } ],
///   "events": [ { "time": 0.5, "call": "OnAnmDone", "text": "" } ] }
/// </code>
/// A key is its time and the values. What is set is "pos", "euler", "scale", "active", a component's "Class.Field" or
/// "material._Property". Values run evenly from key to key, or "smooth", or "step".
/// </summary>
internal static class ClipReader
{
    internal static Clip ReadClip(string text, string name)
    {
        var from = JsonValue.Parse(text) ?? throw new FormatException("no clip");
        var tracks = Optional(from, "tracks")?.Items ?? [];
        float rate = Number(from, "rate", 30);
        if (!(rate > 0))
            throw new FormatException($"a rate of {rate}");

        float length = Number(
            from,
            "length",
            tracks.Max(t => (float?)t!.Member("keys")!.Items[^1]!.Items[0]!.Double) ?? 0
        );
        var clip = new Clip(name, length, rate, Enum.Parse<ClipEnd>(Word(from, "end", nameof(ClipEnd.Hold)), true));
        ForEach(tracks, "track", track => AddTrack(clip, track));
        ForEach(
            Optional(from, "events")?.Items ?? [],
            "event",
            e => clip.AddEvent(Number(e, "time", 0), e.Member("call")!.Text, Word(e, "text", ""))
        );
        return clip;
    }

    /// <summary>
    /// <code>{ "states": [ { "name": "Show", "clip": "#show", "speed": 1, "loop": false, "next": "Idle", "blend": 0.1 } ] }</code>
    /// </summary>
    internal static AnimatorStates ReadStates(string text, string name, Func<string, Clip?> clips)
    {
        var states = new List<AnimatorState>();
        ForEach(
            (JsonValue.Parse(text) ?? throw new FormatException("no states")).Member("states")!.Items,
            "state",
            from =>
            {
                string clip = Word(from, "clip", "");
                states.Add(
                    new(from.Member("name")!.Text, clip == "" ? null : clips(clip))
                    {
                        Speed = Number(from, "speed", 1),
                        Loop = Optional(from, "loop")?.Bool ?? false,
                        Next = Word(from, "next", ""),
                        Blend = Number(from, "blend", 0),
                    }
                );
            }
        );
        return new(name, [.. states]);
    }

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
        string set = from.Member("set")!.Text;
        string ease = Word(from, "ease", "even");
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

        var keys = from.Member("keys")!.Items;
        var times = new float[keys.Count];
        var values = new Vector4[keys.Count];
        for (int i = 0; i < times.Length; i++)
        {
            var key = keys[i]!.Items;
            if (key.Count is < 2 or > 5 || (channels > 0 && key.Count != channels + 1))
                throw new FormatException($"key {i + 1} has {key.Count - 1} values");

            times[i] = (float)key[0]!.Double;
            for (int n = 1; n < key.Count; n++)
                values[i][n - 1] = (float)key[n]!.Double;
        }

        bool steps = ease == "step" || kind == TrackKind.Active;
        if (ease == "smooth")
            (times, values) = Smooth(times, values, clip.Rate);
        else if (ease is not ("even" or "step"))
            throw new FormatException($"no ease \"{ease}\"");
        if (kind == TrackKind.Rotation)
            (times, values) = Turns(times, values, steps ? 0 : clip.Rate);
        clip.Add(Word(from, "node", ""), kind, times, values, steps, member);
    }

    static (float[], Vector4[]) Smooth(float[] marks, Vector4[] values, float rate)
    {
        var times = ClipTracks.Divide(marks, rate);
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

    // Angles may go round more than once between two keys, which a rotation cannot tell: so it gets keys in between.
    static (float[], Vector4[]) Turns(float[] marks, Vector4[] angles, float rate)
    {
        var times = rate > 0 ? ClipTracks.Divide(marks, rate) : marks;
        var turns = new Vector4[times.Length];
        for (int i = 0, mark = 0; i < times.Length; i++)
        {
            while (mark + 1 < marks.Length && marks[mark + 1] <= times[i])
                mark++;
            int next = Math.Min(mark + 1, marks.Length - 1);
            float part = next == mark ? 0 : (times[i] - marks[mark]) / (marks[next] - marks[mark]);
            turns[i] = Num.Euler((angles[mark] + (angles[next] - angles[mark]) * part).AsVector3()).AsVector4();
        }
        return (times, turns);
    }

    static JsonValue? Optional(JsonValue from, string name) => from.Has(name) ? from.Member(name) : null;

    static float Number(JsonValue from, string name, float fallback) =>
        (float)(Optional(from, name)?.Double ?? fallback);

    static string Word(JsonValue from, string name, string fallback) => Optional(from, name)?.Text ?? fallback;
}
