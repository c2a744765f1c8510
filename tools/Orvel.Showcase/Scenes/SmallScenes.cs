/*
 * Maps the name of each small scene to the method that builds it. The values are delegates, so
 * looking up or listing names builds nothing; a scene comes to life only when its delegate is
 * called.
 */
namespace Orvel.Showcase;

/// <summary>Scenes that show one thing each, to be looked at alone.</summary>
static class SmallScenes
{
    /// <summary>
    /// Ordinal comparison tells capitals apart, so "Hud" does not find "hud", and lists the names
    /// in the same order under any culture.
    /// </summary>
    public static readonly SortedDictionary<string, Action> All = new(StringComparer.Ordinal)
    {
        ["brawl"] = BrawlScene.Build,
        ["capsule"] = CapsuleScene.Build,
        ["controls"] = ControlsScene.Build,
        ["dialog"] = DialogScene.Build,
        ["effects"] = EffectsScene.Build,
        ["fighter"] = FighterScene.Build,
        ["forms"] = FormsScene.Build,
        ["hero"] = HeroScene.Build,
        ["hits"] = HitsScene.Build,
        ["hud"] = HudScene.Build,
        ["lobby"] = LobbyScene.Build,
        ["looks"] = LooksScene.Build,
        ["motion"] = MotionScene.Build,
        ["pointers"] = PointersScene.Build,
        ["sparks"] = SparksScene.Build,
        ["stage"] = StageScene.Build,
        ["throws"] = ThrowsScene.Build,
        ["widgets"] = WidgetsScene.Build,
    };
}
