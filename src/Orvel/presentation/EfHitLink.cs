/*
 * Adds to a hit effect a first-update flag, which starts on.
 */
namespace Orvel;

public partial class EfHitLink : EfHitBase
{
    public bool bFirstUpdate = true;
}
