namespace Orvel.Desktop;

/// <summary>Scenes that show one thing each, to be looked at alone.</summary>
static class SmallScenes
{
    public static readonly SortedDictionary<string, Action> All = new(StringComparer.Ordinal)
    {
        ["controls"] = ControlsScene.Build,
        ["capsule"] = CapsuleScene.Build,
        ["fighter"] = FighterScene.Build,
        ["motion"] = MotionScene.Build,
        ["pointers"] = PointersScene.Build,
        ["sparks"] = SparksScene.Build,
    };
}
