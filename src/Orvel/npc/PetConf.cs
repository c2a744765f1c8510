/*
 * Holds state configurations in a list that can be filled but not replaced.
 */
namespace Orvel;

public partial class PetConf
{
    public readonly List<PetStateConf> lstStateConf = [];
}
