/*
 * Holds the progress, node list and requirement values of a quest chain.
 */
namespace Orvel;

public partial class UIQuestChain : Component
{
    public string ltxtCurProg = "";
    public UIList? uilstQuestNode;
    public Slider? progQuest;
    public UILuaNode? nodeEvent;
    public bool bAutoRefreshOnQuestUpdate;
    public List<int> lstReq = [];
}
