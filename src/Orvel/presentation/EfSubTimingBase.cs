/*
 * Base of the timed parts that an EfObj lists in arSubTiming.
 */
namespace Orvel;

public partial class EfSubTimingBase : Component
{
    public float fTime;
}
