namespace Vorn;

/// <summary>How a filled image grows. The radial way starts at the top.</summary>
public enum FillWay
{
    Horizontal,
    Vertical,
    Radial,
}
