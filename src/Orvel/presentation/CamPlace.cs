/*
 * Describes a camera place by its priority, blend times, field of view and optional node to look
 * at.
 */
namespace Orvel;

public partial class CamPlace : Component
{
    public int nPriority;
    public float fBlendTimeIn = 0.2f;
    public float fBlendTimeOut = 0.2f;
    public float fov = 13.5f;
    public bool bRegister = true;
    public Node? trLookAt;
}
