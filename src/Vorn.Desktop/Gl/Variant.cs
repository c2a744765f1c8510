namespace Vorn.Desktop;

/// <summary>
/// What a shader is compiled for. A processor that draws works through both sides of each branch, and once through a loop
/// that has nothing to do: what a frame does without must not be in its program.
/// </summary>
[Flags]
enum Variant
{
    Plain = 0,
    Bones = 1,

    /// <summary>A corner hangs on up to four of them; else on one.</summary>
    ManyBones = 2,
    Picture = 4,
    LightMap = 8,
    Lamps = 16,
    LinearFog = 32,
    DenseFog = 64,
}
