namespace Orvel;

/// <summary>
/// Asks for one kind of look of a model; of all inputs that are enabled the one with the highest priority gets its way.
/// </summary>
public interface IPlayerMaterialInput
{
    string Name();
    int Priority();
    bool Enabled();
    float Duration();
    float Time();

    /// <summary>One of <see cref="ePlayerMaterialEffectType"/>.</summary>
    int EffectType();
    Color GetColor(int i);
    float GetValue(int i) => 0;

    /// <summary>
    /// A value that the input computes rather than animates, such as its owner's position; 0 without one.
    /// </summary>
    float GetInternalValue(int i) => 0;
    Texture? GetTexture(int i) => null;
}
