/*
 * Holds a single rate, which is 1.78 unless it is set otherwise.
 */
namespace Orvel;

public partial class UI3DFullScreen : Component
{
    public float rawRate = 1.78f;
}
