namespace Vorn;

/// <summary>
/// Told during a move, once for each solid that the mover ran into. It changes what its owner does next, not the
/// running move.
/// </summary>
public interface IMoveHit
{
    void OnMoveHit(in MoveHit hit);
}
