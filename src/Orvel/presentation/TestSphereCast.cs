/*
 * Exposes whether a sphere cast has hit, false at first.
 */
namespace Orvel;

public partial class TestSphereCast : Component
{
    public bool bCastHit;
}
