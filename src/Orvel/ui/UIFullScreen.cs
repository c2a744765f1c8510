/*
 * Holds a flag that starts true and a rate that starts at 1.78.
 */
namespace Orvel;

public partial class UIFullScreen : Component
{
    public bool aspect = true;
    public float rawRate = 1.78f;
}
