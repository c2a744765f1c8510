namespace Vorn;

/// <summary>A component that writes a pose in the animation phase.</summary>
internal interface IPosed
{
    void Animate(float delta);
}
