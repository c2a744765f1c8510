/*
 * Holds one choice of an encounter; its texts start empty, while both parameter sets stay null
 * until assigned.
 */
namespace Orvel;

public partial class EncounterChoiceConf
{
    public int order;
    public FunctionParamSet? fpsBtn;
    public FunctionParamSet? fpsOP;
    public string btntext = "";
    public string desctext = "";
    public string icon = "";
    public string effname = "";
    public string effdesc = "";
    public int adcancel;
}
