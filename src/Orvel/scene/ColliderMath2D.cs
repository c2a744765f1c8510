namespace Orvel;

public static partial class ColliderMath2D
{
}
