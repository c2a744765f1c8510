/*
 * Holds one node of a UIQuestChain, linked through mOwner.
 */
namespace Orvel;

public partial class UIQuestChainNode
{
    public UIQuestChain? mOwner;
    public string ltxtReq = "";
    public UIItemButtonList? lstItemBtn;
    public Node? nOrder;
}
