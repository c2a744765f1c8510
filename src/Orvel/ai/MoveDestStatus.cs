/*
 * Carries one flag about a move destination, false by default.
 */
namespace Orvel;

public partial struct MoveDestStatus
{
    public bool bReachable;
}
