/*
 * Holds a collider's active flag and tag as a value type, so assignment copies both.
 */
namespace Orvel;

public partial struct AABBColiderParams
{
    public bool bIsActiveCollider;
    public string? sTag;
}
