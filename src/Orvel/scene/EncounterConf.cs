/*
 * Describes an encounter by index and texts, together with its list of choices.
 */
namespace Orvel;

public partial class EncounterConf
{
    public int idx;
    public string title = "";
    public string text = "";
    public string texstand = "";
    public List<EncounterChoiceConf> lstConf = [];
}
