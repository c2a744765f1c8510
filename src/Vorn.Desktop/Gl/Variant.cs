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
    Lamps = 2,
    LinearFog = 4,
    DenseFog = 8,
}
