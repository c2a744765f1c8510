using static System.FormattableString;

namespace Orvel.Packing;

/// <summary>
/// Reports steps that are not as fast as their fighter moves, since his feet would slide, and feet that sink into the
/// ground.
/// </summary>
sealed class Strides(Sources sources, Problems problems)
{
    const string WalkAct = "110";
    const string RunAct = "120";

    /// <summary>The fraction of the speed by which feet may slide.</summary>
    const float Slip = 0.15f;

    /// <summary>How deep feet may sink, in metres.</summary>
    const float Depth = 0.03f;

    /// <summary>A foot lower than this carries the fighter. In metres.</summary>
    const float Touch = 0.015f;

    public void Run()
    {
        foreach (var hero in sources.Table("table/ActBase"))
        {
            Compare(hero["cls"], WalkAct, hero.Number("walk"), "table/ActBase");
            Compare(hero["cls"], RunAct, hero.Number("run"), "table/ActBase");
        }

        // An NPC without an AI stays where it is.
        foreach (var npc in sources.Table("table/RoleNPC"))
            if (npc["ai"] != "")
                Compare(npc["actid"], WalkAct, npc.Number("move_speed"), "table/RoleNPC");
    }

    void Compare(string fighter, string act, float speed, string table)
    {
        if (speed <= 0 || !sources.Has($"act/{fighter}.xml") || ClipOf(fighter, act) is not { } name)
            return;

        ClipGroup? group = Array.Find(Gallery.Clips, clips => name.StartsWith(clips.Name));
        if (group?.Motions().FirstOrDefault(one => one.Name == name) is not { } motion)
            return;

        var (steps, lowest) = Measure(motion, group.Plan);
        if (MathF.Abs(steps - speed) > Slip * speed)
            problems.Add(
                table,
                Invariant($"{fighter} moves at {speed} m/s, but the steps of {name} make {steps:0.0} m/s")
            );
        if (lowest < -Depth)
            problems.Add(name, Invariant($"a foot sinks {-lowest:0.00} m into the ground"));
    }

    /// <summary>How fast the ground passes under the feet that carry, and how low a foot gets.</summary>
    static (float Steps, float Lowest) Measure(Motion motion, BodyPlan plan)
    {
        var root = plan.Build(motion.Name, out var bones);
        var player = root.Add<ClipPlayer>()!;
        player.AddClip(motion.Build(plan), motion.Name);
        player.Play(motion.Name);
        var state = player.Find(motion.Name)!;
        var ball = new Vector3(0, -plan.AnkleHeight, plan.Shin * 0.3f);
        float way = 0;
        float lowest = 0;
        int carried = 0;
        foreach (string side in (string[])["FootL", "FootR"])
        {
            Vector3? last = null;
            for (int frame = 0; frame <= motion.Frames; frame++)
            {
                state.Time = frame / Motion.Rate;
                player.Sample();
                Vector3 at = Vector3.Transform(ball, bones[plan.IndexOf(side)].ToWorld);
                lowest = MathF.Min(lowest, at.Y);
                bool carries = at.Y < Touch;
                if (carries && last is { } before)
                {
                    way += before.Z - at.Z;
                    carried++;
                }
                last = carries ? at : null;
            }
        }
        Engine.DestroyNow(root);
        return (carried == 0 ? 0 : way / carried * Motion.Rate, lowest);
    }

    /// <summary>The first clip of an act, in the group or in the one that all fall back to.</summary>
    string? ClipOf(string group, string act) => Clip(group, act) ?? Clip("100", act);

    string? Clip(string group, string act) =>
        (string?)
            sources
                .Acts(group)
                .Elements("Anm")
                .FirstOrDefault(one => (string?)one.Attribute("id") == act)
                ?.Element("SubAct")
                ?.Attribute("AnmClip");
}
