namespace Vorn.Desktop;

/// <summary>
/// The features that a shader program is compiled with. A program must not contain any that it does not need: where the
/// processor draws, it works through both sides of each branch, and runs a loop once even if that has nothing to do.
/// </summary>
[Flags]
enum Variant
{
    Plain = 0,
    Bones = 1,

    /// <summary>A vertex follows up to four bones; without this flag, only one.</summary>
    ManyBones = 2,
    Picture = 4,
    LightMap = 8,
    Lamps = 16,
    LinearFog = 32,
    DenseFog = 64,
}
