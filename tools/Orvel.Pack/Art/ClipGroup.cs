using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvel.Packing;

/// <summary>The clips of an act group, made for one body.</summary>
sealed record ClipGroup(string Name, BodyPlan Plan, Func<IEnumerable<Motion>> Motions)
{
    /// <summary>A bundle with a file for each clip, named like the clip.</summary>
    public BundleWriter ToClips()
    {
        var bundle = new BundleWriter();
        var root = Plan.Build(Name, out _);
        foreach (var motion in Motions())
            bundle.Add(motion.Name + ".glb", GltfWriter.Write(root, motion.Build(Plan)));
        Engine.DestroyNow(root);
        return bundle;
    }

    /// <summary>
    /// A bundle with the root motion: how far the fighter has moved ahead at each frame of each clip.
    /// </summary>
    public BundleWriter ToCurves() => Curves(Name, Motions());

    public static BundleWriter Curves(string group, IEnumerable<Motion> motions)
    {
        var curves = new JsonArray();
        foreach (var motion in motions)
        {
            var way = new JsonArray([
                .. Enumerable
                    .Range(0, motion.Frames + 1)
                    .Select(f => new JsonArray(0, 0, MathF.Round(motion.TravelAt(f), 4))),
            ]);
            curves.Add(
                new JsonObject
                {
                    ["name"] = motion.Name,
                    ["nFrameCount"] = motion.Frames + 1,
                    ["bLoop"] = motion.Loop,
                    ["arMo"] = way,
                    ["arSk"] = way.DeepClone(),
                }
            );
        }
        var tree = new JsonObject
        {
            ["name"] = group,
            ["components"] = new JsonArray(
                new JsonObject
                {
                    ["type"] = nameof(PlayerRootMotionConf),
                    ["nGroupIdx"] = int.Parse(group),
                    ["arMotionCurves"] = curves,
                }
            ),
        };
        return new BundleWriter().Add(group + ".node.json", JsonSerializer.SerializeToUtf8Bytes(tree));
    }
}
