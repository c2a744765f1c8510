namespace Orvel.Showcase;

/// <summary>The heroes and enemies of the sample game that small scenes show.</summary>
static class Cast
{
    public const int Flint = 105;
    public const int Kite = 106;

    public const int Footman = 2010;
    public const int Thrower = 2020;
    public const int Brute = 2030;
    public const int King = 2090;
}
