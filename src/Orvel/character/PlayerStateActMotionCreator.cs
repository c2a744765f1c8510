namespace Orvel;

public static partial class PlayerStateActMotionCreator
{
}
