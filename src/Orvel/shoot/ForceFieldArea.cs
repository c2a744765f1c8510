/*
 * Bundles three vectors as plain data; being a struct, it is copied on assignment.
 */
namespace Orvel;

public partial struct ForceFieldArea
{
    public Vector3 vOffset;
    public Vector3 vExtends;
    public Vector3 vAttrCenter;
}
