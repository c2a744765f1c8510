namespace Vorn;

/// <summary>
/// For components on the node of a <see cref="CapsuleMover"/>. Each move notifies them at its end, once for each solid
/// that the mover ran into. So they can change what comes next, but not that move.
/// </summary>
public interface IMoveHit
{
    void OnMoveHit(in MoveHit hit);
}
