/*
 * Adds to a hit effect two flags, both on at creation.
 */
namespace Orvel;

public partial class EfHitBlast : EfHitBase
{
    public bool bKeepFollow = true;
    public bool bFirstUpdate = true;
}
