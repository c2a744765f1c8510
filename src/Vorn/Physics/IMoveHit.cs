namespace Vorn;

/// <summary>
/// For components on the node of a <see cref="CapsuleMover"/>. After each move, they are notified once for each solid
/// that the mover ran into; they can no longer change that move.
/// </summary>
public interface IMoveHit
{
    void OnMoveHit(in MoveHit hit);
}
