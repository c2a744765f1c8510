namespace Orvel;

/// <summary>
/// A request for one look of a model, such as a flash. Of all enabled inputs, the one with the highest priority decides
/// the look.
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
    /// One of the values that the input itself calculates, such as its owner's position; 0 if it calculates none.
    /// </summary>
    float GetInternalValue(int i) => 0;
    Texture? GetTexture(int i) => null;
}
