/*
 * Gathers weighted encounter entries under a group number, which each entry carries too.
 */
namespace Orvel;

public partial class EncounterRandomGroup
{
    public int group;
    public List<EncounterGroupConfRandItem> lstItems = [];
}
