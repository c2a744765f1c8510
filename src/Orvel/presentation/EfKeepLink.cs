/*
 * Names the target, line and hit nodes of a link, each optional.
 */
namespace Orvel;

public partial class EfKeepLink : Component
{
    public Node? trTarget;
    public Node? trLine;
    public Node? trHit;
    public bool bSyncScaleAxis;
}
