/*
 * Turns one glTF animation into a Clip. Read takes the clip's settings from the extras, then hands
 * each channel with a known target to Add, which stores the keys as Vector4 values under the
 * node's path below the root. Positions and rotations are mirrored into the engine's space on the
 * way, scales are not. The node map must be complete before the call, since a channel whose target
 * is not in it is dropped.
 */
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;

namespace Vorn;

/// <summary>
/// Reads the animations of a glTF file. "rate", "end" and "events", for which the format has no fields, are in the
/// extras of the animation or of the file.
/// </summary>
internal static class GltfClips
{
    /// <summary>Frames a second of a clip whose file gives no rate; the same as for acts.</summary>
    const float UsualRate = 50;

    internal static Clip Read(Animation from, Node root, Dictionary<SharpGLTF.Schema2.Node, Node> nodes)
    {
        // The animation's extras replace the file's as a whole: if they hold only "end", a rate in
        // the file's extras is not used.
        var extras = from.Extras as JsonObject ?? from.LogicalParent.Extras as JsonObject;
        string name = string.IsNullOrEmpty(from.Name) ? root.Name : from.Name;
        float rate = extras?["rate"]?.GetValue<float>() ?? UsualRate;
        // Written as a negation so that NaN is refused along with zero and negative rates.
        if (!(rate > 0))
            throw new InvalidDataException($"clip '{name}' has a rate of {rate}");

        var end = extras?["end"]?.GetValue<string>() is { } word ? Enum.Parse<ClipEnd>(word, true) : ClipEnd.Hold;
        var clip = new Clip(name, from.Duration, rate, end) { IsWholePose = true };

        foreach (var channel in from.Channels)
        {
            if (channel.TargetNode is not { } target || !nodes.TryGetValue(target, out var node))
                continue;

            string path = PathBelow(root, node);
            if (channel.TargetNodePath == PropertyPath.translation)
                Add(clip, path, TrackKind.Position, channel.GetTranslationSampler(), v => new(GltfSpace.Mirror(v), 0));
            else if (channel.TargetNodePath == PropertyPath.scale)
                Add(clip, path, TrackKind.Scale, channel.GetScaleSampler(), v => new(v, 0));
            else if (channel.TargetNodePath == PropertyPath.rotation)
                Add(clip, path, TrackKind.Rotation, channel.GetRotationSampler(), q => GltfSpace.Mirror(q).AsVector4());
        }
        // An event without "time" or "call" throws, which fails the whole file; only "text" may be
        // absent.
        foreach (var e in extras?["events"] as JsonArray ?? [])
            clip.AddEvent(
                e!["time"]!.GetValue<float>(),
                e["call"]!.GetValue<string>(),
                e["text"]?.GetValue<string>() ?? ""
            );
        return clip;
    }

    static void Add<T>(Clip clip, string path, TrackKind kind, IAnimationSampler<T> keys, Func<T, Vector4> convert)
    {
        if (keys.InterpolationMode != AnimationInterpolationMode.CUBICSPLINE)
        {
            var all = keys.GetLinearKeys().ToArray();
            clip.Add(
                path,
                kind,
                [.. all.Select(k => k.Key)],
                [.. all.Select(k => convert(k.Value))],
                keys.InterpolationMode == AnimationInterpolationMode.STEP
            );
            return;
        }
        // A curved track becomes straight lines, about one for each frame.
        var way = keys.CreateCurveSampler();
        float[] marks = [.. keys.GetCubicKeys().Select(k => k.Key)];
        // The curve's own key times and the clip's rate decide where it is sampled, so the
        // tangents need no place in the track.
        float[] times = ClipTracks.Divide(marks, clip.Rate);
        clip.Add(path, kind, times, [.. times.Select(t => convert(way.GetPoint(t)))]);
    }

    /// <summary>
    /// For b below a below the root this gives "a/b": the root's own name is left out.
    /// </summary>
    internal static string PathBelow(Node root, Node node)
    {
        string path = node.Name;
        for (var above = node.Parent; above != null && above != root; above = above.Parent)
            path = $"{above.Name}/{path}";
        return path;
    }
}
